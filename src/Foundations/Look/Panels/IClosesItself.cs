namespace Veltrane.Game.Look;

/// <summary>A panel that knows how to leave, so that the kit's close button needs no action of its own.</summary>
public interface IClosesItself
{
    void CloseByButton();
}
