using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

/// <summary>Changes faces of the field so that colour locks and banners still find the suits that they need.</summary>
internal static class NeededFaces
{
    /// <param name="layout">Takes the changes too. An attempt that makes no layout has its faces left alone.</param>
    public static void Supply(LevelGameDataVariant? layout)
    {
        if (layout == null)
            return;
        foreach (var change in CheckStandOffGoOn())
        {
            if (!layout.OData.Exists(entry => entry.i == change.i))
            {
                Log.Error("失败 改变模拟关卡数据");
                continue;
            }
            layout.ChangeODataByData(change, isAdd: false);
            if (!BattleCenter.FieldOperation.ChangeCardData(change))
                Log.Error("失败 改变操作区数据");
        }
    }

    private static List<OPokerData> CheckStandOffGoOn()
    {
        var field = BattleCenter.GetFieldOperationCards();
        var candidates = field.OfType<PokerTemplate>().Where(MayChange).OrderBy(card => card.IsHide).ToList();
        List<OPokerData> needs = [.. BannerNeeds(candidates.Count), .. field.SelectMany(LockNeeds)];
        if (candidates.Count < needs.Count)
        {
            Log.Error($"现有卡牌数不足 很不科学 {candidates.Count} >= {needs.Count}");
            return [];
        }

        foreach (var card in candidates.ToList())
        {
            var face = card.CardData!;
            if (needs.Find(need => need.S == face.Suit && (need.O == 0 || need.O == face.Order)) is not { } met)
                continue;
            needs.Remove(met);
            candidates.Remove(card);
        }
        foreach (var (need, card) in needs.Zip(candidates))
            need.i = card.StageCardDataBase!.CardIndexID;
        return needs;
    }

    private static bool MayChange(PokerTemplate card) =>
        card is { cardType: ECardType_new.normalPoker, CardData: not null, StageCardDataBase: not null }
        && card.Node.IsInViewPort()
        && !ScenePropsManager.Instance.CardState(card)
        && TopOf(card) is var top and not BannerController
        && !SimulatorPlayer.CardIsAdditional(top as CardTemplate, AdditionalEffectID.ColorLock);

    /// <summary>The card or the prop at the top of what lies on a card; the card itself when nothing does.</summary>
    private static CardGameElementBase TopOf(CardTemplate card) =>
        card.CardChilds.OfType<CardTemplate>().FirstOrDefault() is { } above
            ? TopOf(above)
            : card.CardChilds.FirstOrDefault() ?? card;

    /// <summary>A banner is helped only when the cards outside it are about to run out.</summary>
    private static List<OPokerData> BannerNeeds(int candidates)
    {
        var banner = ScenePropsManager.Instance.GetSceneProps(ScenePropsType.ColorBanner).OfType<BannerController>();
        if (banner.FirstOrDefault()?.GetNeedPokerSuits() is not [_, ..] suits || suits.Count + 1 < candidates)
            return [];
        var needs = suits.ConvertAll(suit => new OPokerData { S = suit });
        if (BattleFieldRecycle.CurCard is { } top && Ranks.IsValid(top.PokerValue))
            needs[0].O = Ranks.Shift(top.PokerValue, Clock.LocalNow.Second % 2 == 1 ? 1 : -1);
        return needs;
    }

    private static List<OPokerData> LockNeeds(CardTemplate card) =>
        card
            is {
                IsCovered: false,
                IsHide: false,
                CurEffect: ColorLockAdditionalEffectContoller { IsTrigger: false } colorLock
            }
            ? colorLock.GetNeedPokerSuits().ConvertAll(suit => new OPokerData { S = suit })
            : [];
}
