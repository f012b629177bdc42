namespace Veltrane.Game.Battle;

/// <summary>What one hit of a skill does to the level.</summary>
public sealed class Bullet(FBulletInfoData bulletData, Vector3 firePos)
{
    private const int Creates = 1;
    private const int Replaces = 2;
    private const int Recycles = 3;
    private const int IntoField = 1;
    private const int IntoDealPile = 2;

    /// <summary>A card has landed in the field by then, and the next hit is still to come.</summary>
    private const float LandingTime = 0.55f;

    public void TriggerBullet()
    {
        if (bulletData.bulletType == Recycles)
            ShowHit(BattleCenter.SkillRecycleCard());
        else if (bulletData.bulletType is not (Creates or Replaces))
            return;
        else if (CardInfoC.GetDataByID(bulletData.valueID) is { } row)
            BattleCenter.GetCard<PokerTemplate>(row.cardback, Send);
        else
            DebugEx.LogError($"子弹数据出错！子弹ID：{bulletData.id}");
    }

    private void Send(PokerTemplate card)
    {
        card.Node.Position = firePos - Vector3.UnitZ;
        if (bulletData.bulletType == Replaces)
            BattleCenter.ReplaceOperationCard(card, bulletData.valueID);
        else if (bulletData.targetField == IntoField)
            BattleCenter.InsertOperationCard(card, bulletData.valueID, EPokerCreateType.ESkillCard);
        else if (bulletData.targetField == IntoDealPile)
            BattleCenter.AddCardToDealField(card, bulletData.valueID, firePos, EPokerCreateType.ESkillCard);
        else
            PoolManager.Instance.RetrunPrefab(card.Node);

        // A card for which there was no place has gone back to the pool.
        if (!card.IsLive)
            return;
        if (bulletData.castEffect != "")
            card.GetPrefab(bulletData.castEffect, card.EffectRoot, PrefabType.Effect);
        if (card.CurFieldType != EBattleFieldType.Operation)
            return;
        card.SortOrder.SetSortOrderInPlayTween();
        BattleCenter.Delay(LandingTime, () => Land(card));
    }

    // The next booster may take a card off this one, so what covers what can't wait for the last of them.
    private void Land(PokerTemplate card)
    {
        BattleCenter.OperationFieldRelation();
        ShowHit(card);
    }

    private void ShowHit(CardTemplate? card)
    {
        if (card == null)
            return;
        if (bulletData.hitEffect != "")
            BoardEffects.Play(bulletData.hitEffect, card.Node.Position);
        if (bulletData.hitSound != "")
            AudioManager.PlaySound(bulletData.hitSound);
    }
}
