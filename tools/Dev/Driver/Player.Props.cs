using Veltrane.Game.Battle;

namespace Veltrane.Dev.Driver;

// Preparing a level for its props.
public sealed partial class Player
{
    /// <summary>A number lock's sum is drawn by chance, so the top card is made to suit it.</summary>
    public void SuitTopCardTo(SceneShuZiSuoController padlock) =>
        BattleFieldRecycle.CurCard!.ChangeFace(
            BattleNormalPokerRepository.GetOriginMergeData(
                EPokerSuit.Hearts,
                padlock.LeftNum == 0 ? padlock.Sum / 2 : padlock.Sum - padlock.LeftNum
            )
        );
}
