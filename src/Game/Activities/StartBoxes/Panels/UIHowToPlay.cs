namespace Veltrane.Game.Activities.StartBoxes;

/// <summary>A page of rules inside a panel, which a tap hides again.</summary>
public sealed class UIHowToPlay : Component
{
    public static Node Build(params IEnumerable<(Node Picture, string TextKey)> steps)
    {
        var page = new UIHowToPlay();
        return HowToPlaySheet.Build(page.Close, steps).With(page);
    }

    public void Open() => Node.Active = true;

    public void Close() => Node.Active = false;
}
