namespace Veltrane.Game.Battle;

// Boosters putting cards of their own into the field.
public sealed partial class BattleFieldOperation
{
    /// <summary>The cards that an insertion has made or used, so that none is used twice in a level.</summary>
    public List<CardGameElementBase> TempInsertCardList { get; } = [];

    public void ReplaceCard(PokerTemplate newCard, int newCardId)
    {
        if (
            (TakeGuideCard(GetRandomHideCardList()) ?? GetRandomHideCard())
            is not { CardTemplateData.Transform: { } place } oldCard
        )
        {
            Reject(newCard);
            return;
        }

        _cards.Add(newCard);
        _cards.Remove(oldCard);
        newCard.OperationReplaceFieldFly(
            AddToLevel(newCardId, place),
            new(BirthManager.SkillEndPos, oldCard.Node.Position),
            this,
            oldCard,
            place
        );
        BattleActivities.ReplaceCard(oldCard, newCard);
        AwardLevelManager.Instance.PassIcon(oldCard, newCard);
        oldCard.Node.Position += Vector3.UnitZ * 0.1f;
        oldCard.SortOrder.SetSortOrderIndex(
            oldCard.SortOrder.GetCurSortOrder() - SortOrderDefine.OperationCardSortOrderMultiple / 2
        );
    }

    /// <summary>Slips a card in beneath one of the field, but none that a card box still holds.</summary>
    public void InsertCard(PokerTemplate newCard, int newCardId, EPokerCreateType ePokerCreateType)
    {
        var unused = _cards.FindAll(card =>
            card.StageCardDataBase?.TagID != ECardTagID.PaiHe && !TempInsertCardList.Contains(card)
        );
        if ((TakeGuideCard(Pokers) ?? (unused.Count > 0 ? Rng.Pick(unused) : null)) is not { } target)
        {
            Reject(newCard);
            return;
        }

        TempInsertCardList.AddRange(target, newCard);
        var record = AddToLevel(newCardId, PlaceBeneath(target));
        _cards.Add(newCard);
        newCard.OperationInsertFieldFly(
            record,
            new(BirthManager.SkillEndPos, record.CurTransform._position),
            this,
            record.CurTransform,
            ePokerCreateType
        );
    }

    /// <summary>Gives a card another face; a rank or suit of 0 stays as it is.</summary>
    public bool ChangeCardData(OPokerData data)
    {
        if (GetCardByIndex(data.i) is not PokerTemplate card)
            return false;

        card.CardData = new PokerData(
            data.S != EPokerSuit.Non ? data.S : card.CardData?.Suit ?? card.PokerSuit,
            data.O != 0 ? data.O : card.CardData?.Order ?? card.PokerValue
        );
        card.mergeCardData = null;
        card.CreateCardFacePrefab();
        return true;
    }

    /// <summary>Without a record of its own, a card would miss it when the layers are numbered anew.</summary>
    private static OCardData AddToLevel(int cardId, PokerTransformData place)
    {
        var record = new OCardData { CardID = (ECardType)cardId, CurTransform = place };
        GameDataCenter.LevelGameData?.AddDynamicOperationCardDatas(record);
        return record;
    }

    private static void Reject(PokerTemplate newCard)
    {
        PoolManager.Instance.RetrunPrefab(newCard.Node);
        DebugEx.LogError("ReplaceCard oldCard is null");
    }

    /// <summary>The card that the king's tutorial points at, the first time that booster is used.</summary>
    private static CardTemplate? TakeGuideCard(IEnumerable<PokerTemplate> candidates)
    {
        if (PlayerDataEntity.Current.IsUseKingReplaceCard)
            return null;
        var tagged = candidates.FirstOrDefault(card => card.StageCardDataBase?.TagID == ECardTagID.KigCardGuide);
        tagged?.StageCardDataBase!.TagID = ECardTagID.Non;
        return tagged;
    }

    /// <summary>Halfway to the nearest card below, or peeping out from under a card that has none.</summary>
    private static PokerTransformData PlaceBeneath(CardTemplate target)
    {
        var (position, angles) = (target.Node.Position, target.Node.LocalAngles);
        if (target.CardParents.OfType<CardTemplate>().Where(below => below.IsDisplay).Min()?.Node is { } next)
        {
            var gap = next.Position - position;
            position += new Vector3(gap.X / 2, gap.Y / 2, MathF.Abs(gap.Z) / 2 + 0.05f);
            var between = MathF.Abs(Geometry.ShortestTurn(angles.Z, next.LocalAngles.Z));
            angles.Z = next.LocalAngles.Z % 360 + (position.X < next.Position.X ? between : -between) / 2;
        }
        else
            position += new Vector3(Nudge(), Nudge(), 0.5f);
        return new PokerTransformData(position, angles, target.Node.LocalScale);

        static float Nudge() => Rng.Range(0, 2) == 0 ? -0.1f : 0.1f;
    }
}
