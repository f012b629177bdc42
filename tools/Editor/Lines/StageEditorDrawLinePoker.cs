namespace Veltrane.Editor;

/// <summary>Stands in for a card that the line tool has yet to make.</summary>
public sealed class StageEditorDrawLinePoker : StageEditorPokerBase
{
    private const float Opacity = 0.7f;

    public override void Init()
    {
        base.Init();
        Node.With(
                new AlphaGroup { Alpha = Opacity },
                new SortGroup { SortOrder = SortOrderDefine.ScreenPropsOderIndex }
            )
            .Spawn();
    }
}
