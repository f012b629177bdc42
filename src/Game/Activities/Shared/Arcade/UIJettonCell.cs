/*
 * Shows one gain of points as text that rises and fades, with or without a chip flying to a
 * target. AddTo puts a cell on the panel and hands it to a callback, which is to call one of the
 * Display overloads. Both start the number through Rise, then end in Finish, which runs the
 * caller's action and removes the cell.
 */
namespace Veltrane.Game.Activities;

/// <summary>The points of one coin or ball: a rising number, and perhaps a chip that flies to the leaderboard's button.</summary>
public sealed class UIJettonCell : BaseUI
{
    private const float desMoveY = 1.5f;
    private const float desMoveTime = 2;
    private const float iconMoveTime = 1;
    private const float ArrivalScale = 0.5f;

    /// <summary>The room that a number needs to be read.</summary>
    private static readonly Vector2 desSize = new(0.9f, 0.42f);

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
        // Only the number is shifted clear of others; the chip still starts at startPos.
        Rise(startPos, strdes);
        (icon.Active, icon.Position, icon.LocalScale) = (true, startPos, Vector3.One);
        icon.ScaleTo(ArrivalScale, iconMoveTime);
        icon.MoveTo(endPos, iconMoveTime)
            .Eased(Ease.InQuad)
            .OnComplete(() =>
            {
                AudioManager.PlaySound("seStar");
                // The chip's arrival ends the cell after 1 of the number's 2 seconds, when it has
                // risen 0.75 and, under InQuart, lost only a sixteenth of its opacity.
                Finish(ac);
            });
    }

    public void Display(Vector3 startPos, string strdes, Action? ac)
    {
        icon.Active = false;
        // Without a chip, the number's full 2 seconds decide when the action runs.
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

    /// <summary>All numbers rise at one speed, so they stay as far apart as they start.</summary>
    private Tween Rise(Vector3 from, string text)
    {
        from = OverOthers(from);
        (des.Text, des.Node.Position, des.Alpha) = (text, from, 1);
        desTween?.Kill();
        // Linear matters: with easing, a later number could catch up with an earlier one.
        return desTween = Tween
            .Sequence()
            .Then(des.Node.MoveYTo(from.Y + desMoveY, desMoveTime).Eased(Ease.Linear))
            .With(des.FadeTo(0, desMoveTime).Eased(Ease.InQuart));
    }

    private Vector3 OverOthers(Vector3 place)
    {
        var others = Node.Parent!.GetAllInChildren<UIJettonCell>().Where(cell => cell != this);
        // Lowest first, since each shift goes up and may meet the next number. With others at 0
        // and 0.6, a start at 0.1 goes to 0.42, then to 1.02; the reverse order would stop at
        // 0.42, overlapping 0.6.
        foreach (var other in others.Select(cell => cell.des.Node.Position).OrderBy(at => at.Y))
        {
            if (Math.Abs(other.X - place.X) < desSize.X && Math.Abs(other.Y - place.Y) < desSize.Y)
                place.Y = other.Y + desSize.Y;
        }
        return place;
    }

    private void Finish(Action? arrived)
    {
        arrived?.Invoke();
        RemovePanel();
    }
}
