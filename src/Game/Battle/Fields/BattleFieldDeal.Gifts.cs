namespace Veltrane.Game.Battle;

// The cards that effects give to the pile, and take from it.
public sealed partial class BattleFieldDeal
{
    /// <summary>The seconds between two cards leaving a kangaroo's pouch.</summary>
    public const float GiftInterval = 0.15f;

    /// <summary>A kangaroo's gift lands on top of the pile, card by card, with the faces already decided.</summary>
    public void AddCardByKangroo(
        CardTemplate cardTemplate,
        int cardID,
        Vector3 birthPos,
        IReadOnlyList<PokerTemplate> all
    )
    {
        foreach (var (k, card) in all.Index())
        {
            var flight = FlightTo(all.Count - 1 - k, birthPos);
            GiveGiftFace(card, cardTemplate, k, all.Count);
            Insert(0, card);
            card.ChangeFsmState(ECardAnimationType.Run);
            BattleCenter.Delay(
                (k + 1) * GiftInterval,
                () => card.DealFieldFlyByKangroo(RecordOf(cardID), flight, this, 0, EPokerCreateType.KangarooGiftCard)
            );
        }
        ResetPos(all);
    }

    /// <summary>The <paramref name="k"/>-th of a package's cards flies from it to the top of the pile.</summary>
    public void AddCardByPackage(CardTemplate package, int cardID, IReadOnlyList<PokerTemplate> all, int k)
    {
        var card = all[k];
        GiveGiftFace(card, package, k, all.Count);
        card.DealFieldFly(
            RecordOf(cardID),
            FlightTo(0, package.Node.Position),
            this,
            0,
            EPokerCreateType.EAddCardPackage
        );
        Insert(0, card);
        ResetPos([card]);
    }

    /// <summary>Flies a card out of the pile, back into whatever gave it, and clears it there.</summary>
    public void TakeBack(CardTemplate card, Vector3 giver, float endScale, float seconds)
    {
        RemoveCard(card);
        card.DisableCollider();
        card.SetLayer(GameLayerType.GuideCard);
        card.SortOrder.SetSortOrderInPlayTween();
        card.Node.KillTweens();
        card.Node.ScaleTo(endScale, seconds).Eased(Ease.InOutCubic);
        card.Node.MoveTo(giver.XY(), seconds)
            .Eased(Ease.InOutCubic)
            .OnComplete(() =>
            {
                card.EnableCollider();
                card.RefreshLayer();
                card.ResourceClear();
            });
    }

    /// <summary>Takes the card that would be drawn last, and leaves it lying where it is.</summary>
    public CardTemplate? TakeBottomCard() => _cards.Pop();

    /// <summary>Drops a card into the pile from just above. The cards nearer the top are left alone.</summary>
    public void DropIn(CardTemplate card, int slot)
    {
        card.Display();
        card.Node.Position = BirthManager.GetDealFieldPos(slot) + Vector3.UnitY;
        Insert(slot, card);
        ResetPos([.. _cards.Take(slot)]);
    }

    /// <summary>The last card given is drawn first, so it has the first of the chances to fit.</summary>
    private void GiveGiftFace(PokerTemplate card, CardTemplate giver, int k, int count)
    {
        var prepared = GameDataCenter.IsUseStagePokerData
            ? GameDataCenter
                .FLevelGameDataVariant?.LevelGameData?.AData.Find(entry =>
                    entry.i == giver.StageCardDataBase?.CardIndexID
                )
                ?.ADD?.ElementAtOrDefault(k)
            : null;
        var chances = TolvikTools.split<int>(ConstConfig.mData.addCardProbability, '|');
        card.mergeCardData =
            (prepared == null ? null : LevelGameDataVariantC.FaceOf(prepared))
            ?? BattleCenter.GetRandomMergePokerData(
                CurFieldType,
                chances.Take(count - k).LastOrDefault(),
                EPokerCreateType.EAddCardPackage
            );
    }
}
