namespace Veltrane.Game.Home;

/// <summary>Welcomes a player back after days away, with a gift that grows with the absence.</summary>
public sealed class UiUserRecall : ClaimPanel
{
    private static RecallRewardC.RecallRewardData? _rewardData;

    private static int _offlineDay
    {
        get => PlayerDataEntity.Current.UnwelcomedDays;
        set => PlayerDataEntity.Current.UnwelcomedDays = value;
    }

    /// <summary>A longer absence whose pop-up never opened, as when the game was left first, still counts.</summary>
    public static void SetOfflineDay(int offlineDay) =>
        _offlineDay = IsOpen() ? Math.Max(_offlineDay, offlineDay) : offlineDay;

    /// <summary>Chooses the gift, and answers whether there is one.</summary>
    public static bool IsOpen()
    {
        if (_offlineDay == 0)
            return false;
        _rewardData = RecallRewardC.GetDataList().FindLast(row => row.day < _offlineDay);
        return _rewardData != null;
    }

    public override void OpenWindow(object?[] param)
    {
        var row = _rewardData!;
        _offlineDay = 0;
        Offer(row.Reward.Select(item => new GeneralItemData(item.itemId, item.rewardCount)));

        TGATrackManager.TGATrackEvent(ETGAEvent.recall_get, new() { ["recall_day"] = row.day });
        if (Rewards.Where(item => item.Id == (int)commonRewardType.coin).Sum(item => item.Num) is > 0 and var coins)
            TGATrackManager.AddCoinEvent("callback", coins);
        foreach (var item in Rewards)
            TGATrackManager.ItemChangeDot(item.Id, item.Num, Item_position.userrecall);
    }

    [Template("pkUiUserRecall", PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UiUserRecall>(
            "RECALL_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(20, Kit.Showpiece("Notices/WavingCrab"), Kit.Body("RECALL_TEXT", 360)),
                    panel.RewardRow(),
                    panel.ClaimFooter(),
                ],
            closable: false,
            ribbon: Tone.Green
        );
}
