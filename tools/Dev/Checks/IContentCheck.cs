namespace Veltrane.Dev.Checks;

/// <summary>One rule of <c>./dev check</c>. It is found by its interface and runs with the tables loaded.</summary>
public interface IContentCheck
{
    void Run(Findings findings);
}
