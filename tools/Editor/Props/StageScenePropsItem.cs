namespace Veltrane.Editor;

/// <summary>Stands for one prop, in the picture that its table row names. It is drawn over the cards whatever its depth.</summary>
public class StageScenePropsItem : Component
{
    protected const int Order = SortOrderDefine.CardTweenSortOderIndex;

    private static readonly Vector2 HandleSize = new(0.8f);

    public StageScenePropsData data { get; private set; } = null!;

    public Node? propsItemGo { get; private set; }

    public ScenePropsType ScenePropsId => data.ScenePropsId;

    /// <summary>Where the prop can be taken hold of.</summary>
    public virtual CardOutline Outline =>
        propsItemGo?.Get<CollisionBox>() is { } box
            ? new(Node.ToWorld(box.Center).XY(), 0, box.Size.XY())
            : new(Node.Position.XY(), 0, HandleSize);

    protected string[] Fields => Split(data.ScenePropsParams, ';');

    public void Init(StageScenePropsData record)
    {
        (data, Node.Position) = (record, record.Pos);
        CreatePropsItem();
    }

    /// <summary>The record, with the place where the item now is.</summary>
    public StageScenePropsData GetData()
    {
        StageEditorTool.RoundTransform(Node);
        data.Pos = Node.Position;
        return data;
    }

    public virtual void CreatePropsItem()
    {
        if (ScenePropsC.GetDataByID(ScenePropsId)?.specialParameterList is [var template, ..])
            Show(template);
    }

    /// <summary>Follows a change of the parameters.</summary>
    public virtual void UpdateShow(StageScenePropsData record)
    {
        if (ScenePropsId != ScenePropsType.GameBox || Fields is not [var rank, var suit, ..])
            return;
        ShowOnBox("ShuZi", $"PaiJuBaoXiang/shuzi{rank}");
        ShowOnBox("HuaSe", $"PaiJuBaoXiang/huase{suit}");

        void ShowOnBox(string slot, string art)
        {
            if (ShippedAssets.Exists(AssetPaths.Art(art)))
                propsItemGo?.FindDeep(slot)?.Require<SpriteRenderer>().Sprite = Sprite.Named(art);
        }
    }

    public void Modify()
    {
        Del();
        CreatePropsItem();
    }

    public void Del()
    {
        propsItemGo?.DestroyNow();
        propsItemGo = null;
    }

    protected static string[] Split(string? text, char separator) =>
        text?.Split(separator, StringSplitOptions.RemoveEmptyEntries) ?? [];

    protected void Show(string template) =>
        propsItemGo = StageEditorTool.AddItem(Node, template, Order, Messages.PropNotLoaded);
}

/// <summary>A stack of boards, whose template the level names.</summary>
public class StageMoveUpBoardPropsItem : StageScenePropsItem
{
    public override void CreatePropsItem()
    {
        if (Fields is [var template, ..])
            Show(template);
        else
            DebugEx.LogError(Messages.NoLayoutName);
    }

    public override void UpdateShow(StageScenePropsData record) => Modify();
}

/// <summary>The tortoise's path, whose template the level names too. It always lies beneath the cards.</summary>
public sealed class StageGoHomePropsItem : StageMoveUpBoardPropsItem
{
    public const float Depth = 2;

    public override void CreatePropsItem()
    {
        base.CreatePropsItem();
        if (propsItemGo != null)
            Node.LocalPosition = Node.LocalPosition with { Z = Depth };
    }
}
