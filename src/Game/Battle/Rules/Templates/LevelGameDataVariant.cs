namespace Veltrane.Game.Battle;

/// <summary>A difficulty template: prepared faces for the cards of a level.</summary>
public class LevelGameDataVariant
{
    /// <summary>The faces of operation cards.</summary>
    public List<OPokerData> OData = [];

    /// <summary>The faces of the deal pile, from its top.</summary>
    public List<DPokerData> DData = [];

    /// <summary>The faces of the cards that effects add.</summary>
    public List<AdditionPokerData> AData = [];

    /// <summary>The faces of each combo reward that pays cards, in turn.</summary>
    public List<List<DPokerData>> CData = [];

    /// <summary>Overwrites a card's face with the parts of <paramref name="data"/> that are set.</summary>
    public void ChangeODataByData(OPokerData data, bool isAdd)
    {
        if (OData.Find(entry => entry.i == data.i) is { } known)
        {
            known.S = data.S == EPokerSuit.Non ? known.S : data.S;
            known.O = data.O == 0 ? known.O : data.O;
        }
        else if (isAdd)
        {
            OData.Add(data);
        }
    }
}

/// <summary>The suit and rank of the operation card whose <c>CardIndexID</c> is <see cref="i"/>.</summary>
public class OPokerData
{
    public int i;
    public EPokerSuit S;
    public int O;
}

/// <summary>A suit and a rank.</summary>
public class DPokerData
{
    public EPokerSuit S { get; set; }
    public int O { get; set; }
}

/// <summary>The faces added by the effect on the card whose <c>CardIndexID</c> is <see cref="i"/>.</summary>
public class AdditionPokerData
{
    public int i;
    public List<DPokerData> ADD = [];
}

/// <summary>One row of a level's template table.</summary>
public class FLevelGameDataVariant
{
    public int id;
    public int difficulty;

    /// <summary>The template as JSON.</summary>
    public string cardData = "";

    /// <summary>The parsed <see cref="cardData"/>.</summary>
    public LevelGameDataVariant LevelGameData = new();
}
