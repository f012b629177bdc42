namespace Veltrane.Game.Battle;

/// <summary>What starting a level costs, apart from boosters: lives, and coins in place of those that are missing.</summary>
/// <param name="FullCoins">The coins before the discount of the start video.</param>
public readonly record struct EntryCost(int Lives, int Coins, int FullCoins, bool IsFreeTicket = false)
{
    /// <summary>The price of the loaded level for the player as they are now.</summary>
    public static EntryCost Current
    {
        get
        {
            var onMap = GameDataCenter.GameMode == EGameMode.Normal;
            if (onMap && TalentController.Instance.CheckTalentContains(ETalentType.ETalent2))
                return new EntryCost(0, 0, 0, IsFreeTicket: true);

            return Of(
                ticket: (int)LevelbetC.GetLetTypeValue(ELetType.Eticket),
                usableLives: onMap ? PlayerItemManager.GetLifeCount() : 0,
                coinsPerLife: GameDataCenter.StageInfoData?.challengeStartCoins ?? 0,
                percent: StartVideoBonus.IsRunning ? ConstConfig.mData.start_rv : 100
            );
        }
    }

    /// <param name="ticket">The lives that one start takes at the player's bet.</param>
    public static EntryCost Of(int ticket, int usableLives, int coinsPerLife, float percent)
    {
        var lives = Math.Min(usableLives, ticket);
        var coins = coinsPerLife * (ticket - lives);
        return new EntryCost(lives, (int)(percent / 100 * coins), coins);
    }
}
