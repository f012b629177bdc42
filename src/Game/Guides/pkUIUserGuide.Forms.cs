namespace Veltrane.Game.Guides;

// Laying the two forms out around their target.
public sealed partial class pkUIUserGuide
{
    private const int LayoutFrames = 3;
    private const float ScreenMargin = 12;
    private const float SpotlightMargin = 24;
    private const float WeakBgMargin = 300;

    /// <summary>A finger above or below a taller target would leave the screen.</summary>
    private const float TallestPointedAt = 250;

    /// <summary>Keeps the fingertip at a button's edge, off its words.</summary>
    private const float TipOffWords = 14;

    private static bool IsInUpperHalf(GuideMaskParam hole) => hole.screenPos.Y > Screen.Height / 2;

    private static void OpenToTaps(HoleMask veil, GuideMaskParam hole) =>
        veil.Node.Require<EventPenetrate>().SetTarget(hole.screenPos, hole.screenSizeDelta, hole.dailyTime);

    private void ShowStrongGuide()
    {
        strongTip.Say(data.Info, data.InfoParams);
        strongTip.PopUp();
        strongTip.Node.LocalPosition = Vector3.Zero;
        var hole = ResolveTarget();
        strongFinger.Node.Active = hole != null && data.IsShowHand;
        // Its canvas fitted itself to the camera before the panel hung in one.
        (strongFinger.Node.LocalPosition, strongFinger.Node.LocalScale) = (Vector3.Zero, Vector3.One);
        if (hole == null)
            return;

        if (uiMask.Node.Active && hole.maskType == GuideMaskType.Circl)
        {
            closingIn = pkGuideMask.CloseIn(uiMask, hole, Widget != null ? SpotlightMargin : null).For(uiMask.Node);
            OpenToTaps(uiMask, hole);
        }
        else
            NoviceGuideManager.Instance.Show3DGuideMask(hole);

        var away = IsInUpperHalf(hole) ? -1 : 1;
        strongFinger.PointAt(hole.retPos, FingerOffset + (Widget != null ? TipOffWords : 0), fromBelow: away < 0);

        if (Widget != null && PlaceBeside(hole, strongTip.Node))
            return;

        // The tip keeps to the middle for as long as that leaves it beside the finger.
        var (finger, size) = (hole.retPos + new Vector2(0, away * FingerOffset), strongTip.Node.Size);
        var x = Math.Abs(finger.X) > size.X / 2 ? finger.X + Math.Sign(finger.X) * (FingerSize.X - size.X) / 2 : 0;
        Place(strongTip.Node, new Vector2(x, finger.Y + away * (0.45f * FingerSize.Y + size.Y / 2)));
    }

    /// <summary>Puts a tip next to its target, so that it covers nothing above or below; false when there is no room.</summary>
    private bool PlaceBeside(GuideMaskParam hole, Node tip)
    {
        var right = hole.retPos.X < 0 ? 1 : -1;
        var edge = hole.retPos.X + right * (hole.sizeDelta.X / 2 + SpotlightMargin);
        var width = tip.Size.X;
        if (Node.Rect.Size.X / 2 - right * edge < width + ScreenMargin)
            return false;
        Place(tip, new Vector2(edge + right * width / 2, hole.retPos.Y));
        return true;
    }

    private IEnumerable<Wait> ShowWeakGuide()
    {
        weakTip.Say(data.Info, data.InfoParams);
        weakOrigin.Scaled(0).Active = weakTip.Node.Active;
        weakFinger.Active = false;
        // A target that has only just been shown needs a moment to find its place.
        for (var frame = 0; frame < LayoutFrames; frame++)
            yield return Wait.Frame;

        weakOrigin.Scaled(1);
        weakTip.PopUp();
        weakTip.Node.LocalPosition = Vector3.Zero;
        if (ResolveTarget() is { } hole)
        {
            HoldTapsBack();
            Spotlight(hole);
            PointWeakFinger(hole);
        }
        weakBg.LocalPosition = weakTip.Node.LocalPosition;
        weakBg.Size = weakTip.TextSize + new Vector2(WeakBgMargin);
    }

    private void HoldTapsBack()
    {
        if (WaitSeconds <= ShortestWait)
            return;
        dailyMask.Active = true;
        CallAfter(WaitSeconds, () => dailyMask.Active = dailyMaskAnim.Active = false);
    }

    private void Spotlight(GuideMaskParam hole)
    {
        if (hole.maskType != GuideMaskType.Circl)
            return;
        ContinueBg.Center = hole.retPos;
        ContinueBg.HoleSize = hole.sizeDelta + new Vector2(SpotlightMargin);
        ContinueBg.CornerRadius = Widget != null ? SpotlightMargin : ContinueBg.HoleSize.X;
        if (data.ShowButtonHoleDigging)
            OpenToTaps(ContinueBg, hole);
    }

    /// <summary>The hand comes from the middle of the screen, and the tip follows it. Beside a tall target it stands alone.</summary>
    private void PointWeakFinger(GuideMaskParam hole)
    {
        if (hole.sizeDelta.Y > TallestPointedAt && PlaceBeside(hole, weakTip.Node))
            return;
        var up = IsInUpperHalf(hole) ? 1 : -1;
        var right = hole.screenPos.X < Screen.Width / 2 ? 1 : -1;
        var finger = hole.retPos + new Vector2(right * 0.3f * FingerSize.X, -up * FingerOffset);
        weakFinger.Active = data.IsShowHand;
        // At a large hole only the hand comes nearer, as the tip would cover what it speaks of.
        var edge = (hole.sizeDelta.Y + SpotlightMargin + FingerSize.Y) / 2;
        weakFinger.LocalPosition = new Vector3(finger.X, hole.retPos.Y - up * Math.Min(FingerOffset, edge), 0);
        weakFinger.LocalScale = new Vector3(right, up, 1);

        var beside = 0.55f * weakTip.Node.Size.X + FingerSize.X / 2;
        Place(weakTip.Node, finger + new Vector2(right * beside, -up * 0.45f * FingerSize.Y));
    }

    /// <summary>Puts a tip as near to a point as the screen allows.</summary>
    private void Place(Node tip, Vector2 wanted)
    {
        var room = Vector2.Max((Node.Rect.Size - tip.Size) / 2 - new Vector2(ScreenMargin), Vector2.Zero);
        tip.LocalPosition = Vector2.Clamp(wanted, -room, room).WithZ();
    }
}
