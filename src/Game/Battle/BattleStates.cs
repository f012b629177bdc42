namespace Veltrane.Game.Battle;

/// <summary>What the battle adds to the handle on the game's states.</summary>
public static class BattleStates
{
    extension(GameMain)
    {
        /// <summary>Starts the player's turn, in which a start booster may act first. Other states need no start.</summary>
        public static void EnterGameState(EGameFsmState gameFsmState)
        {
            if (gameFsmState == EGameFsmState.Operation)
                SkillManager.BattlingTryUseSkill();
        }
    }
}
