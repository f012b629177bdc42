/*
 * Plays logins against replies that may be damaged and checks which progress the device ends with.
 * Each journey has a second device store progress on the real server; the first two record that
 * server's replies and hand them to Damage, which points the game at a scripted server. Their
 * trials collect distinct endings in a set and call the action from Start to undo the trial. A
 * mixture of the two progresses, such as one's level with the other's coins, would be an extra
 * member of the set and fail the comparison.
 */
using Newtonsoft.Json.Linq;
using Veltrane.Game.Social;

namespace Veltrane.Tests.Damage;

/// <summary>The replies that decide between the progress on the device and the one that the server keeps.</summary>
public sealed class DamagedAccountJourneys
{
    private const string StoredData = "st/user/data?fields=MapData|PlayerItemData";

    /// <summary>
    /// Tuples are compared by level first, so Near sorts before Far in the expected endings.
    /// </summary>
    private static readonly (int Level, int Coins) Near = (4, 5200),
        Far = (6, 43_210);

    private static (int Level, int Coins) Progress =>
        (MapDataEntity.Current.LevelID, PlayerItemManager.GetItemCount(commonRewardType.coin));

    [Journey]
    public void A_damaged_reply_at_a_login_brings_the_further_progress_whole_or_not_at_all(Player player)
    {
        var restore = Start(player, Near);
        using var other = player.OtherDevice();
        // The same device id makes both devices one visitor, so the stored progress competes with
        // the player's own.
        other.LogIn(PlatformServices.Device.UniqueId);
        other.StoreProgress(Far.Level, Far.Coins);
        // The dictionary is filled before Damage runs, so these replies come from the real server.
        using var server = Damage(
            new()
            {
                ["st/auth"] = other.Send("GET", $"st/auth?platform=0&openid={PlatformServices.Device.UniqueId}"),
                ["st/user/data"] = other.Send("GET", StoredData),
            }
        );
        var endings = new HashSet<(int, int)>();

        for (var trial = 0; trial < 300; trial++)
        {
            LoginManager.Instance.LoginToServerPost(PlayerLogin_ReqData.For(LoginPlatformType.Visitors));
            player.Step(4);

            endings.Add(Progress);
            restore();
        }

        // Both endings must occur: a game that ignored the server each time would fail as well as
        // one that mixed the two.
        Assert.Equal([Near, Far], endings.Order());
    }

    [Journey]
    public void A_damaged_reply_at_a_change_of_account_leaves_one_of_the_two_progresses_whole(Player player)
    {
        // The roles are swapped here: the device is ahead, and the account holds the lesser
        // progress.
        var restore = Start(player, Far);
        using var other = player.OtherDevice();
        var account = other.CreateAccount(LoginPlatformType.FaceBook, "Finn");
        other.StoreProgress(Near.Level, Near.Coins);
        using var server = Damage(
            new()
            {
                ["st/auth"] = other.Send("GET", $"st/auth?platform=1&openid={account.id}&token={account.token}"),
                ["st/user/data"] = other.Send("GET", StoredData),
                ["signin/proof"] = other.Send("POST", "signin/proof", new { platform = 1, account.code }),
            }
        );
        var endings = new HashSet<(int, int)>();

        for (var trial = 0; trial < 150; trial++)
        {
            SignIn(player, account);
            // Damage can keep the choice from appearing. Where it does appear, trials 0, 4, 8 and
            // so on keep the left side and the others the right.
            if (player.IsActive<FBChooseGameDataPanel>())
                player.Tap(trial % 4 == 0 ? "LeftKeepBtn" : "RightKeepBtn");
            player.Wait(2);
            if (player.CanTap("ClaimBtn"))
                player.ClaimReward();
            player.DropPopups();
            player.Wait(1);

            endings.Add(Progress);
            restore();
        }

        // The damage can make the account a new one, which is rewarded.
        Assert.Equal([Near, Far, Far with { Coins = Far.Coins + Config.FBNewUserRewardCoinNumber }], endings.Order());
    }

    [Journey]
    public void Stored_progress_that_cannot_be_read_is_not_overwritten(Player player)
    {
        Start(player, Far);
        using var other = player.OtherDevice();
        var account = other.CreateAccount(LoginPlatformType.FaceBook, "Finn");
        other.StoreProgress(Near.Level, Near.Coins);
        const string unreadable = "abcd";
        // Written straight to the server, as the game would not store such a value itself.
        other.Send("POST", "st/user/data", new { data = new { MapData = unreadable } });

        SignIn(player, account);
        player.WaitFor<UnconnectInternetPanel>();
        // Leaves time for an upload that would replace the stored value before it is read back.
        player.Wait(5);

        Assert.Equal(unreadable, other.Send("GET", StoredData)["data"]!["MapData"]);
    }

    /// <returns>What brings this progress and the visitor back.</returns>
    private static Action Start(Player player, (int Level, int Coins) progress)
    {
        player.GoHome(progress.Level, progress.Coins);
        // The position on the map is kept along with the level, since a trial may move both.
        var (visitor, position) = (AccountFields.Read(), MapDataEntity.Current.MapItemIndex);
        return () =>
        {
            // Without the visitor's fields the next trial would begin signed in to the account of
            // the last one.
            visitor.Write();
            (MapDataEntity.Current.LevelID, MapDataEntity.Current.MapItemIndex) = (progress.Level, position);
            PlayerItemManager.ResetItemCount(commonRewardType.coin, progress.Coins);
        };
    }

    private static void SignIn(Player player, OutsideAccount account)
    {
        FBLoginTools.DealFacebookLogin();
        player.WaitFor<LocalSignInDialog>();
        player.Fill("Code", account.code);
        player.Tap("LOGIN");
        player.Wait(3);
    }

    /// <summary>A server that damages one in three of these replies.</summary>
    private static ScriptedServer Damage(Dictionary<string, JObject> replies)
    {
        // The fixed seed repeats the same run of damage, while sharing one mutator gives each
        // request a different draw.
        var mutator = new Mutator(seed: 1);
        var server = new ScriptedServer
        {
            BodyFor = request =>
            {
                // Looks at the request's first line only, and the first route found in it wins. A
                // request without a route gets a bare success, which is damaged as often as the
                // rest.
                var route = replies.Keys.FirstOrDefault(request.Split('\n')[0].Contains);
                var sound = route == null ? """{"code":200}""" : $"{replies[route]}";
                // The damage is done before encryption, so the reply still decrypts and the harm
                // reaches the code that reads the JSON.
                return AESEncryption.AESEncryptString(
                    mutator.OneOf([true, false, false]) ? mutator.Json(sound) : sound
                );
            },
        };
        GameSetting.Instance.UserServerAddress!.URL = server.Address;
        return server;
    }
}
