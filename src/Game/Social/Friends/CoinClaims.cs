using System.Globalization;

namespace Veltrane.Game.Social;

/// <summary>
/// Collects coins that wait on the server. It strikes them off before it answers, so a claim is noted before it is sent.
/// When the answer is lost, the next list shows whether the server has booked the claim, and it is paid then.
/// </summary>
internal sealed class CoinClaims(ENetProType route, string keyEvent, string source, Item_position position)
{
    /// <summary>A list may have crossed these on the wire, and says nothing of them.</summary>
    private readonly List<string> underWay = [];

    private string Key => $"{route}:{LoginManager.Instance.UserId}";

    /// <summary>Each is the id of an entry and its coins, as in "12:100".</summary>
    private string[] Noted
    {
        get => Prefs.GetString(Key).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => Prefs.SetString(Key, string.Join(' ', value));
    }

    /// <param name="done">Is told whether the server has accepted the claim.</param>
    public void Send(int id, int coins, HttpReqDataBase request, Action<bool>? done)
    {
        // The request layer would drop it without an answer.
        if (!LoginManager.Instance.IsLogin)
        {
            done?.Invoke(false);
            return;
        }
        var claim = $"{id}:{coins}";
        var isRepeated = Noted.Contains(claim);
        Noted = [.. Noted.Union([claim])];
        Prefs.Commit();
        underWay.Add(claim);
        NetHttpManager.RequestNew<HttpResDataBase>(
            route,
            request,
            reply =>
            {
                underWay.Remove(claim);
                var isAccepted = reply?.IsSus() == true;
                if (isAccepted)
                    Pay(claim);
                else if (reply != null && !isRepeated)
                    Noted = [.. Noted.Except([claim])];
                done?.Invoke(isAccepted);
            },
            HttpRequestFormat.PUT
        );
    }

    /// <summary>Pays the unanswered claims that the server has booked.</summary>
    /// <param name="waiting">The ids of what can still be collected.</param>
    public void Settle(IEnumerable<int> waiting)
    {
        var open = waiting.Select(id => $"{id}:").ToList();
        foreach (var claim in Noted.Except(underWay).Where(claim => !open.Exists(claim.StartsWith)))
        {
            // Another device of the player may have collected it instead.
            if (ReceivedGiftsEntity.Current.Holds(MarkOf(claim)))
                Noted = [.. Noted.Except([claim])];
            else
                Pay(claim);
        }
    }

    private string MarkOf(string claim) => $"{route}:{claim}";

    private void Pay(string claim)
    {
        if (!Noted.Contains(claim))
            return;
        Noted = [.. Noted.Except([claim])];
        if (
            claim.Split(':') is not [_, var amount]
            || !int.TryParse(amount, CultureInfo.InvariantCulture, out var coins)
        )
            return;
        var gift = new GeneralItemData(commonRewardType.coin, coins);
        ReceivedGiftsEntity.Current.Note(MarkOf(claim), [gift]);
        var prize = OwedRewards.Owe(gift);
        SaveDataManager.Instance.SaveAllData();
        TGATrackManager.AddKeyEvent(keyEvent, "coin", coins);
        TGATrackManager.AddCoinEvent(source, coins);
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, coins, position);
        // The list that a login fetches may settle a claim long after the player has left the friend window.
        if (FriendPanel.Friend_Panel.IsAlive())
            OpenPanelMangr.OpenUIGeneralAward(prize);
        else
            prize.Settle();
    }
}
