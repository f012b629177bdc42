namespace Veltrane.Game.Battle;

/// <summary>Opens the tutorial that explains one element of the board.</summary>
public static class BoardGuide
{
    /// <summary>Opens a guide whose finger points at the element; false when the guide does not run now.</summary>
    /// <param name="lift">Draw the element above the guide's mask while it runs.</param>
    /// <param name="hole">The size of the hole in the mask, if not the usual one.</param>
    /// <param name="at">Where the finger points, if not at the element's origin.</param>
    public static bool PointAt(
        CardGameElementBase element,
        int guideId,
        bool lift = false,
        Vector2? hole = null,
        Action? completed = null,
        Vector3? at = null
    )
    {
        if (guideId < 1 || NoviceGuideManager.Instance.OpenNoviceGuideView((EGuideID)guideId) is not { } guide)
            return false;

        guide.OnBeforeStepStart(_ => Highlight()).OnComplete(Finish);
        return true;

        GuideMergeEventData Highlight()
        {
            if (lift)
                element.SetLayer(GameLayerType.GuideCard);
            var highlight = new GuideMergeEventData { BeginPos = at ?? element.Node.Position };
            highlight.sizeDelta = hole ?? highlight.sizeDelta;
            return highlight;
        }

        void Finish()
        {
            if (lift && element.IsAlive() && element.IsDisplay)
                element.RefreshLayer();
            completed?.Invoke();
        }
    }
}
