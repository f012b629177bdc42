/*
 * Pictures panels by adding them straight to UIManager, with made-up arguments, instead of playing
 * until they turn up. Snap shows one panel at a time and removes it before the next, so the order
 * of the calls within a script matters little.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.SignIn;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>Panels that a player seldom or never sees.</summary>
internal static class SeldomShots
{
    [Shot]
    private static void OnTheMap(Player player)
    {
        player.GoHome(level: 30);
        Snap<BattleResultTalentPanel>(player, "coin-bonus-perk", panel => panel.Init(false));
        Snap<LevelLoadNotice>(player, "level-unreadable", panel => panel.Init());
        Snap<BonusGiftRewardPanel>(player, "bonus-gift", panel => panel.Init());
        Snap<CommonRewardPanel>(
            player,
            "common-reward",
            panel =>
                panel.Init(
                    new ParamInfo { DecTip = "Thank you for playing!", Reward = [new(commonRewardType.coin, 500)] }
                )
        );
        Snap<pkUILoginPanel>(player, "consent-login", panel => panel.Init(null));
        Snap<pkUIServicetipsPanel>(player, "consent-tips", panel => panel.Init(null, null));
    }

    [Shot]
    private static void InALevel(Player player)
    {
        player.StartLevel(6);
        // A shorter delay than the default 1.2 seconds catches the panel early, as does the 0.7
        // for the fanfare.
        Snap<pkUIFightLoadingPanel>(player, "level-loading", panel => panel.Init(), after: 0.3f);
        Snap<pkUIWinEffectPanel>(player, "win-fanfare", panel => panel.Init(), after: 0.7f);
    }

    private static void Snap<T>(Player player, string picture, Action<T> init, float after = 1.2f)
        where T : Component
    {
        Node? shown = null;
        // The node is stored before init runs, so the wait below ends whether the callback comes
        // at once or some frames later. The type's name doubles as the panel's name.
        UIManager.Instance.AddUI(typeof(T).Name, panel => init((shown = panel).Require<T>()));
        player.WaitUntil(() => shown != null);
        player.Wait(after);
        player.Snap(picture);
        UIManager.Instance.RemoveUI(shown);
        player.Wait(0.5f);
    }
}
