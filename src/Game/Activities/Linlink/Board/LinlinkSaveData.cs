namespace Veltrane.Game.Activities.Linlink;

/// <summary>A tile-link game as it is saved, to be taken up again.</summary>
public class LinlinkSaveData
{
    /// <summary>The seconds left on the clock.</summary>
    public int TimeOver;
    public List<TileData> TileDatas = [];
    public bool isPlay;

    /// <summary>The board has been cleared.</summary>
    public bool successed;
    public bool InGuide;
    public int GuideStep;
    public bool InHandGuide;

    public void Reset()
    {
        isPlay = successed = InGuide = InHandGuide = false;
        (TimeOver, GuideStep, TileDatas) = (0, 0, []);
    }
}

/// <summary>One cell of the saved board.</summary>
public class TileData
{
    public int id;

    /// <summary>The code of its card.</summary>
    public int idText;

    /// <summary>Column and row.</summary>
    public SavedVector2 pos;
    public bool type = true;
    public bool isshow = true;
    public bool iscomplte = true;
    public SavedVector3 position;
    public TileState State;
}

/// <summary>Dealt, linked, or gone.</summary>
public enum TileState
{
    Start,
    Move,
    End,
}
