namespace Veltrane.Game.Activities;

/// <summary>The points of one coin or ball: a rising number, and perhaps a chip that flies to the leaderboard's button.</summary>
public sealed class UIJettonCell : BaseUI
{
    private const float desMoveY = 1.5f;
    private const float desMoveTime = 2;
    private const float iconMoveTime = 1;
    private const float ArrivalScale = 0.5f;

    private Label des = null!;
    private Node icon = null!;
    private Tween? desTween;

    /// <summary>Puts a cell on a panel, above all else there.</summary>
    public static void AddTo(Node panel, Action<UIJettonCell> display) =>
        UIManager.Instance.AddUI(
            nameof(UIJettonCell),
            panel,
            panel,
            UiType.Cell,
            (cell, _) => display(cell.Require<UIJettonCell>())
        );

    public void Display(Vector3 startPos, Vector3 endPos, string strdes, Action? ac)
    {
        Rise(startPos, strdes);
        (icon.Active, icon.Position, icon.LocalScale) = (true, startPos, Vector3.One);
        icon.ScaleTo(ArrivalScale, iconMoveTime);
        icon.MoveTo(endPos, iconMoveTime)
            .Eased(Ease.InQuad)
            .OnComplete(() =>
            {
                AudioManager.PlaySound("seStar");
                Finish(ac);
            });
    }

    public void Display(Vector3 startPos, string strdes, Action? ac)
    {
        icon.Active = false;
        Rise(startPos, strdes).OnComplete(() => Finish(ac));
    }

    public void RemovePanel() => UIManager.Instance.RemoveUI(Node);

    protected override void OnDisable()
    {
        desTween?.Kill();
        icon.KillTweens();
    }

    [Template(nameof(UIJettonCell), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var cell = new UIJettonCell();
        return Kit.Box(
                0,
                0,
                Kit.Picture("Ranking/Jetton_pc", 68).Into(out cell.icon),
                Kit.Value("+50", TextLook.Prize.Sized(40)).Into(out cell.des)
            )
            .With(cell);
    }

    private Tween Rise(Vector3 from, string text)
    {
        (des.Text, des.Node.Position, des.Alpha) = (text, from, 1);
        desTween?.Kill();
        return desTween = Tween
            .Sequence()
            .Then(des.Node.MoveYTo(from.Y + desMoveY, desMoveTime))
            .With(des.FadeTo(0, desMoveTime).Eased(Ease.InQuart));
    }

    private void Finish(Action? arrived)
    {
        arrived?.Invoke();
        RemovePanel();
    }
}
