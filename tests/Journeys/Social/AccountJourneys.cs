/*
 * Follows a player's progress through sign-in, logout and the choice between two copies of it. The
 * player under test shares a server with an OtherDevice, which logs in to read what is stored
 * there or plays the part of an earlier owner of the account. ReachChoice brings both to the
 * window where one copy must be picked; the left button keeps the progress of this device and the
 * right one that of the account. FaultyLink and a disposed server break the exchange at chosen
 * moments. Most waits give saving and login time to finish before the stored data is compared.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;
using Veltrane.Server;

namespace Veltrane.Tests.Journeys.Social;

public class AccountJourneys
{
    private static UserDataEntity User => UserDataEntity.Current;

    /// <summary>
    /// Facebook ends with 4000 because a new account there earns 3000 on top of the 1000 at the
    /// start; the other two pay no such reward.
    /// </summary>
    [Journey(Launches = 3)]
    [Case(LoginPlatformType.FaceBook, 4000)]
    [Case(LoginPlatformType.Google, 1000)]
    [Case(LoginPlatformType.iOS, 1000)]
    public void A_new_account_keeps_the_progress_and_lasts_until_the_logout(
        Player player,
        LoginPlatformType platform,
        int coins
    )
    {
        PlatformUtils.IsIniOS = platform == LoginPlatformType.iOS;
        // Logging is turned on so that the search for secrets in the log further down has
        // something to search.
        GameSetting.Instance.EnableLog = true;
        // Later launches pass null and so go on with the coins that the first one left.
        player.GoHome(coins: player.Launch == 1 ? 1000 : null);
        if (player.Launch == 1)
        {
            // Kept to show that the account takes over the visitor's user id and doesn't start a
            // new one.
            var visitor = Player.UserId;
            var code = player.CreateAccount(platform, "Marina");
            Assert.True(player.Sees(code));
            player.Tap("Continue");
            if (platform == LoginPlatformType.FaceBook)
            {
                player.ClaimReward();
                var medal = AchievementMangr.entityInfo.achievements[(int)EAchievementType.EAchievement17];
                Assert.Equal(1, medal.finishNum);
            }
            player.Wait(4);

            var account = PlatformServices.SignInOf(platform)!.Account!;
            // Neither the account's token nor its code may turn up in the log.
            Assert.DoesNotContain(
                player.Host.Logged,
                line => line.Message.Contains(account.token) || line.Message.Contains(code)
            );
            using var second = player.OtherDevice();
            // Signing in elsewhere with the same account must open the same user at the same
            // level.
            second.LogIn(account.id, platform, account.token);
            Assert.Equal(
                (visitor, visitor, 13),
                (Player.UserId, second.UserId, second.Stored<MapDataEntity>()!.LevelID)
            );
        }

        // The second launch logs out after these checks, so it still counts as linked, and the
        // third is the first to start as a visitor.
        var isLinked = player.Launch < 3;
        Sprite? picture = null;
        // Nothing waits for the picture, so it counts only if the callback runs before this call
        // returns.
        UserManager.Instance.GetUserHeadImage(loaded => picture = loaded);
        Assert.Equal((isLinked ? platform : LoginPlatformType.Visitors, coins), (User.LoginPlatformType, player.Coins));
        // Name and picture go with the account at the logout, whereas the coins above stay with
        // the device.
        Assert.Equal(
            (isLinked, isLinked, true),
            (
                UserManager.Instance.GetUserName() == "Marina",
                picture != null,
                SaveDataManager.Instance.IsLoadAllOnlineData
            )
        );

        if (player.Launch == 2)
        {
            player.TapEach("Gear", "LOGIN", "QUIT_YES");
            player.Wait(3);
        }
    }

    /// <summary>
    /// With nothing earned after the logout the two copies are equal and the map opens directly.
    /// With 50 coins more they differ and the player is asked.
    /// </summary>
    [Journey]
    [Case(0, false)]
    [Case(50, true)]
    public void A_return_after_a_logout_asks_only_if_the_copies_differ(Player player, int earned, bool asks)
    {
        player.GoHome(coins: 1000);
        var code = player.CreateAccount(LoginPlatformType.Google, "Marina");
        player.Tap("Continue");
        player.Wait(3);
        player.TapEach("Gear", "LOGIN", "QUIT_YES");
        player.Wait(3);
        player.DropPopups();
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, earned);
        player.Wait(3);
        player.SignIn(LoginPlatformType.Google, code);
        player.Wait(3);

        Assert.Equal((asks, !asks), (player.IsActive<FBChooseGameDataPanel>(), player.IsMapIdle));
        // Holds while the question is still open too: the device already counts as signed in and
        // shows its own 1000 or 1050 coins.
        Assert.Equal((LoginPlatformType.Google, 1000 + earned), (User.LoginPlatformType, player.Coins));
    }

    /// <summary>It waits behind the window that suggests the account, whose own progress holds the same gift.</summary>
    [Journey]
    [Case("LeftKeepBtn")]
    [Case("RightKeepBtn")]
    public void A_bought_days_gift_is_paid_once_to_whoever_comes_back_to_their_account(Player player, string button)
    {
        const int fiveDayPerk = 19;
        player.GoHome(level: 25, prepare: Player.AllowProgressionPopups);
        TalentController.Instance.AddTalent(fiveDayPerk);
        var code = player.CreateAccount(LoginPlatformType.FaceBook, "Marina");
        player.Tap("Continue");
        player.ClaimReward();
        player.Wait(3);
        player.TapEach("Gear", "LOGIN", "QUIT_YES");
        player.Wait(3);
        // The gift belongs to a new day, so a day has to pass after the logout before it falls
        // due.
        player.PassTime(TimeSpan.FromDays(1));
        // The window comes on every third day.
        PlayerDataEntity.Current.LoginCount = 3;
        player.WinNextLevel();
        player.LeaveResult();
        // The window that suggests the account comes first, so the gift is still unpaid when the
        // player signs in.
        player.WaitFor<FBRewardPanel>();
        player.Tap("LOGIN");
        player.Fill("Code", code);
        // Both copies hold the perk and its gift, so the outcome must be the same whichever is
        // kept.
        player.TapEach("LOGIN", button);

        Assert.True(ClaimsGift());
        player.WinNextLevel();
        player.LeaveResult();
        // Another win leads through the same windows; a second gift would come up here.
        Assert.False(ClaimsGift());

        // Tells whether the gift came within ten seconds, and takes it if it did. Other windows
        // are dropped in both cases, so that the next level can be started.
        bool ClaimsGift()
        {
            var isShown = player.TryWaitUntil(player.IsActive<PurchaseRewardPanel>, seconds: 10);
            if (isShown)
            {
                player.Tap("REWARD_CLAIM");
                player.ClaimReward();
            }
            player.DropPopups();
            return isShown;
        }
    }

    /// <summary>
    /// The right button leads to the account's level 6 with 5200 coins, the left one to the
    /// device's level 13 with 1000.
    /// </summary>
    [Journey]
    [Case("RightKeepBtn", 6, 5200)]
    [Case("LeftKeepBtn", 13, 1000)]
    public void Nothing_is_overwritten_before_the_choice_and_the_chosen_progress_holds_on_both_sides(
        Player player,
        string button,
        int level,
        int coins
    )
    {
        const ERankingType board = ERankingType.PUSHCOIN;
        player.GoHome(coins: 1000);
        // Seven stars mark this device's progress, as the other copy has none.
        PlayerItemManager.ResetItemCount(commonRewardType.star, 7);
        player.FetchBoard(board);
        RankingController.RankData[board].RecalculateRankingData(150);
        using var first = ReachChoice(player, LoginPlatformType.FaceBook);
        var choice = player.WaitFor<FBChooseGameDataPanel>();
        string[] figures = ["LeftLevelTextNumber", "LeftCoinTextNumber", "RightLevelTextNumber", "RightCoinTextNumber"];
        Assert.Equal(["13", "1,000", "6", "5,200"], figures.Select(part => choice.Part<Label>(part).Text));
        // Saving is forced while the choice is open. The server must still hold level 6
        // afterwards, or the account's copy would be gone before the player had decided.
        SaveDataManager.Instance.SaveAllData();
        player.Wait(5);
        Assert.Equal(6, first.Stored<MapDataEntity>()!.LevelID);

        player.Tap(button);
        player.WaitUntil(() => player.CanTap($"Level {level}"));
        player.Wait(3);

        // Whichever copy is kept, the user id is from now on that of the account.
        Assert.Equal((level, coins, first.UserId), (MapDataEntity.Current.LevelID, player.Coins, Player.UserId));
        var stars = World.Find<pkUIBtnStar>()!.Node.FindDeep("Amount")!.Require<Label>();
        Assert.Equal(button == "LeftKeepBtn" ? "7" : "0", stars.Text);
        // 1008 is the item number under which the coins are stored.
        Assert.Equal(
            (level, coins),
            (first.Stored<MapDataEntity>()!.LevelID, first.Stored<PlayerItemDataEntity>()!.GetItemCount(1008))
        );

        // The other device takes what has replaced its own for the newer copy.
        Assert.Equal(button == "LeftKeepBtn", first.Stored<SaveVersionEntity>()!.Changes.Count > 1);

        // The points on the device belong to the progress on the device.
        player.FetchBoard(board);
        Assert.Equal(button == "LeftKeepBtn" ? 150 : 0, RankingController.RankData.HeldScore(board));
    }

    [Journey]
    public void A_purchase_that_awaits_its_verdict_moves_to_the_progress_that_is_kept(Player player)
    {
        // The link asks Decide about each request. Unanswered lets the server act but drops its
        // reply, while Lost keeps the request from taking effect.
        using var link = new FaultyLink();
        player.GoHome();
        link.Decide = line => line.Contains("pay/inapp") ? Fault.Unanswered : Fault.None;
        PurchaseManager.Instance.OnPurchaseDelivered(Player.Store.Sell("coins_5000"));
        // Gives the request for the verdict time to go out, so that the purchase is pending when
        // the accounts meet.
        player.Wait(1);
        using var first = ReachChoice(player, LoginPlatformType.FaceBook);
        // From here on verdicts get through, but the choice is still open.
        link.Decide = _ => Fault.None;
        player.Wait(7);

        player.Tap("RightKeepBtn");

        player.ClaimReward();
        // The account's own 5200 plus the pack, although the pack was bought under the progress
        // that has been given up.
        Assert.Equal(5200 + 5000, player.Coins);
    }

    [Journey(Launches = 2)]
    public void Quitting_at_the_choice_leaves_the_player_a_visitor(Player player)
    {
        if (player.Launch == 1)
        {
            // The launch ends with the choice unanswered; disposing of the other device here
            // doesn't touch the player's side.
            ReachChoice(player, LoginPlatformType.FaceBook).Dispose();
            return;
        }
        player.GoHome();
        Assert.Equal(
            (LoginPlatformType.Visitors, false, 1000),
            (User.LoginPlatformType, User.IsFBAccount, player.Coins)
        );
    }

    /// <summary>
    /// One case loses the server while the account is being created, the other when a copy has been
    /// chosen, and the two show different windows.
    /// </summary>
    [Journey]
    [Case(LoginPlatformType.FaceBook, false)]
    [Case(LoginPlatformType.Google, true)]
    public void When_the_server_stops_half_way_the_player_is_as_before_and_saving_goes_on(
        Player player,
        LoginPlatformType platform,
        bool stopsAtChoice
    )
    {
        player.GoHome(coins: 1000);
        // The port is noted before the server goes, so that the new one can be reached at the
        // address the game already uses.
        var (visitor, port) = (Player.UserId, new Uri(player.Session.Server!.Address).Port);
        if (stopsAtChoice)
            ReachChoice(player, platform).Dispose();
        else
            player.CreateAccount(platform, "Marina");

        player.Session.Server.Dispose();
        player.Tap(stopsAtChoice ? "RightKeepBtn" : "Continue");
        player.WaitUntil(() =>
            stopsAtChoice ? player.IsActive<UnconnectInternetPanel>() : player.IsActive<FBLoginFailurePanel>()
        );
        player.Tap("Close");
        // The sign-in button can be tapped again, which shows that the attempt has been abandoned.
        player.WaitUntil(() => player.CanTap(ProviderLook.NameKeyOf(platform)));
        Assert.Equal(
            (LoginPlatformType.Visitors, visitor, false, 1000),
            (User.LoginPlatformType, User.UserId, User.IsFBAccount, player.Coins)
        );

        // A new amount made without a server has to reach the local copy first, and the server
        // once it is back.
        PlayerItemManager.ResetItemCount(commonRewardType.coin, 777);
        player.Wait(3);
        Assert.Equal(
            777,
            SaveDataManager
                .Instance.GetDataEntityFromLocal<PlayerItemDataEntity>(GameInterface.PlayerItemData)!
                .GetItemCount(1008)
        );

        // Runs on the same profile, so it knows the users of the server before it.
        using var restarted = new GameServer(new ServerOptions(player.Options.Profile) { Port = port });
        player.Wait(14);
        using var check = player.OtherDevice();
        // Logs in with this device's own id and so reads the visitor's progress as the server
        // holds it.
        check.LogIn(PlatformServices.Device.UniqueId);
        Assert.Equal((visitor, 777), (check.UserId, check.Stored<PlayerItemDataEntity>()!.GetItemCount(1008)));
    }

    [Journey]
    public void A_lost_reply_costs_neither_the_newcomers_reward_nor_the_login_after_a_logout(Player player)
    {
        using var link = new FaultyLink();
        player.GoHome(coins: 1000);
        player.CreateAccount(LoginPlatformType.FaceBook, "Marina");
        // The server has carried out this login, so the retry meets an account that already
        // exists. The reward for a newcomer must come all the same.
        link.Decide = line => line.Contains("st/auth?platform=1") ? Fault.Unanswered : Fault.None;
        player.Tap("Continue");
        player.WaitFor<FBLoginFailurePanel>();
        link.Decide = _ => Fault.None;
        player.Tap("STAGE_BUTTON_RETRY");
        player.WaitFor<LocalSignInDialog>();
        player.Tap("LOGIN");
        player.ClaimReward();
        player.WaitUntil(() => player.Coins == 1000 + Config.FBNewUserRewardCoinNumber);

        // Now the visitor's login after the logout doesn't get through, which leaves the game
        // without a login until the link works again.
        link.Decide = line => line.Contains("st/auth?") ? Fault.Lost : Fault.None;
        player.TapEach("Gear", "LOGIN", "QUIT_YES");
        player.Wait(5);
        Assert.False(LoginManager.Instance.IsLogin);
        player.CreateAccount(LoginPlatformType.Google, "Marina");
        player.Tap("Continue");
        player.WaitFor<FBLoginFailurePanel>();
        link.Decide = _ => Fault.None;
        player.Tap("Close");
        // Closing the failure window lets the visitor's login be made up for, without the account
        // that was just refused.
        player.WaitUntil(() => LoginManager.Instance.IsLogin);
        Assert.Equal(LoginPlatformType.Visitors, User.LoginPlatformType);
    }

    [Journey]
    public void A_progress_is_rewarded_once_whatever_accounts_it_goes_through_and_meets_no_former_self(Player player)
    {
        const ERankingType board = ERankingType.PUSHCOIN;
        player.GoHome(coins: 1000);
        player.Operate("mail", "all", "1008,50", "Ours", "");
        // Two mails hold rewards: the one just sent with 50 coins and one worth 500, which gives
        // the 550 below.
        Assert.Equal(2, CollectMail());
        RankingController.AddScore(board, 150);
        Connect("Marina");
        player.ClaimReward();
        player.WaitUntil(() => player.Coins == 1000 + 550 + Config.FBNewUserRewardCoinNumber);
        // The total after the one reward that is due; whatever follows must leave it unchanged.
        var coins = player.Coins;

        // Each round logs out, looks at the board as a visitor and joins a new account. The board
        // must list one human row, the player's own with 150 points, and no leftover of an earlier
        // identity.
        for (var times = 0; times < 2; times++)
        {
            player.TapEach("Gear", "LOGIN", "QUIT_YES");
            player.Wait(3);
            var rows = player.FetchBoard(board).rankinglist_list;
            Assert.Equal(
                [(Player.UserId, 150)],
                rows.Where(row => row.is_robot == 0).Select(row => (row.user_id, row.num))
            );
            Connect("Coral");
        }
        using var other = player.OtherDevice();
        var account = other.CreateAccount(LoginPlatformType.Google, "Finn");
        other.StoreProgress(level: 6, coins: 5200);
        player.SignIn(LoginPlatformType.Google, account.code);
        // Keeps this device's progress under the user id of the other account. Mails and rewards
        // already taken must not come back with the new id.
        player.Tap("LeftKeepBtn");
        player.WaitUntil(() => Player.UserId == other.UserId && player.IsMapIdle);

        Assert.Equal((0, coins), (CollectMail(), player.Coins));

        void Connect(string name)
        {
            player.CreateAccount(LoginPlatformType.FaceBook, name);
            player.Tap("Continue");
            player.Wait(4);
            Assert.Equal(LoginPlatformType.FaceBook, User.LoginPlatformType);
        }

        // Takes mails until no reward is left in the box, and returns how many there were; 0 means
        // that the box held none from the start. It ends on the idle map, ready for the next tap.
        int CollectMail()
        {
            player.Tap("Mail");
            player.WaitFor<UIMailBoxPanel>();
            var collected = 0;
            for (; player.IsActive<MailBoxRewardItem>(); collected++)
            {
                player.Tap(World.Find<MailBoxRewardItem>()!.Node.Child("MAIL_COLLECT"));
                player.ClaimReward();
                // The news stand between the two.
                player.Scroll(Screen.Size / 2, -10);
            }
            player.Tap("Close");
            player.WaitUntil(() => player.IsMapIdle);
            return collected;
        }
    }

    /// <summary>
    /// The order of the two accounts makes no difference: 1000 plus a single Facebook reward of
    /// 3000.
    /// </summary>
    [Journey]
    [Case(LoginPlatformType.Google, LoginPlatformType.FaceBook, 4000)]
    [Case(LoginPlatformType.FaceBook, LoginPlatformType.Google, 4000)]
    public void A_second_account_opens_the_progress_of_the_first(
        Player player,
        LoginPlatformType first,
        LoginPlatformType second,
        int coins
    )
    {
        player.GoHome(coins: 1000);
        List<OutsideAccount> accounts = [];
        foreach (var platform in (LoginPlatformType[])[first, second])
        {
            player.CreateAccount(platform, "Marina");
            player.Tap("Continue");
            // Only a new Facebook account brings a reward window here; waiting for one after
            // Google would fail.
            if (platform == LoginPlatformType.FaceBook)
                player.ClaimReward();
            player.Wait(4);
            accounts.Add(PlatformServices.SignInOf(platform)!.Account!);
        }

        Assert.Equal((second, coins, 13), (User.LoginPlatformType, player.Coins, MapDataEntity.Current.LevelID));
        using var device = player.OtherDevice();
        foreach (
            var (platform, account) in ((LoginPlatformType, OutsideAccount)[])
                [(first, accounts[0]), (second, accounts[1])]
        )
        {
            // Both accounts must lead to the same user, so the second has been added to the first
            // and has not replaced it.
            device.LogIn(account.id, platform, account.token);
            Assert.Equal(
                (Player.UserId, coins),
                (device.UserId, device.Stored<PlayerItemDataEntity>()!.GetItemCount(1008))
            );
        }
    }

    [Isolated]
    public void An_id_that_could_lead_out_of_its_folder_has_no_picture()
    {
        var cache = new HeadImageCache("Pictures", "head_");
        // Ids with a slash, a backslash or two dots are passed over without an exception, and only
        // the plain one becomes a file.
        foreach (var id in (string[])["/../../../escaped", @"a\b", "..", "good"])
            cache.Store(id, [1]);

        Assert.Equal(
            ["head_good.png"],
            Directory.GetFiles(World.Host.ProfileFolder, "*.png", SearchOption.AllDirectories).Select(Path.GetFileName)
        );
    }

    /// <summary>Signs in to an account that another device has played on, after one wrong code.</summary>
    private static OtherDevice ReachChoice(Player player, LoginPlatformType platform)
    {
        // The device starts with 1000 coins at level 13 and the account holds 5200 at level 6, so
        // the two copies surely differ. The caller owns the returned device and has to dispose of
        // it.
        player.GoHome(coins: 1000);
        var first = player.OtherDevice();
        var account = first.CreateAccount(platform, "Finn");
        first.StoreProgress(level: 6, coins: 5200);

        // The account's id stands in as a wrong code, so the dialog must stay open and accept the
        // right one afterwards.
        player.SignIn(platform, account.id);
        player.WaitToSee(StrUtil.GetText("ACCOUNT_CODE_WRONG"));
        player.Fill("Code", account.code);
        player.Tap("LOGIN");
        player.WaitFor<FBChooseGameDataPanel>();
        return first;
    }
}
