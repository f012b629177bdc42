using System.Globalization;

namespace Veltrane.Editor;

/// <summary>Small helpers of the editor: a card's number, and the game's art and templates under the editor's names.</summary>
public static class StageEditorTool
{
    private const float Tolerance = 0.00001f;
    private const string BlankFace = "Cards/Blank";

    /// <summary>The number of a field card, whose node is called "Poker_layer_place"; 0 for any other name.</summary>
    public static int GetCardIndexIdByName(string name) =>
        name.Split('_') is [_, var layer, var place, ..]
            ? WholeNumber(layer) * StageCardDataBase.IdsPerLayer + WholeNumber(place)
            : 0;

    public static bool IsFloatEquals(float a, float b) => Math.Abs(a - b) <= Tolerance;

    public static Sprite LoadTextureDataInAsset(string imgName) =>
        GetTexture2D($"{StageEditorConfig.DataFolder}{StageEditorConfig.CardTexturePath}/{imgName}");

    /// <summary>The editor has no images of its own: each file name stands for a piece of the game's art.</summary>
    public static Sprite GetTexture2D(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        if (int.TryParse(name, CultureInfo.InvariantCulture, out var type))
            return SpriteOf(CardInfoC.Infos.GetValueOrDefault(type)?.cardface) ?? Sprite.Named(BlankFace);
        return Sprite.Named(
            name switch
            {
                "pb0" => "Cards/BackShell",
                "A" or "K" => $"AreaLock/{name}_lock",
                "heitao" => "AreaLock/Spade_lock",
                "hongtao" => "AreaLock/Heart_lock",
                "meihua" => "AreaLock/Club_lock",
                "fangpian" => "AreaLock/Diamond_lock",
                "d-1" => "Cards/SuitDiamonds",
                "s-1" => "Cards/SuitSpade",
                "h-1" => "Cards/SuitHearts",
                "c-1" => "Cards/SuitClubs",
                _ => $"Cards/{name}",
            }
        );
    }

    public static StageEditorAreaLockItemData CreateDefaultItem()
    {
        DebugEx.LogError(nameof(CreateDefaultItem));
        return new();
    }

    public static StageEditorAreaLockItemData CreateItemFromOther(StageEditorAreaLockItemData other) => other with { };

    /// <summary>The picture of one of the game's item templates.</summary>
    public static Sprite? SpriteOf(string? template) => Load(template)?.Build().GetInChildren<SpriteRenderer>()?.Sprite;

    /// <summary>Puts one of the game's item templates under a node, or logs <paramref name="failure"/>.</summary>
    public static Node? AddItem(Node parent, string template, int sortOrder, Message failure)
    {
        if (Load(template) is not { } prefab)
        {
            DebugEx.LogError(failure.With(ItemDataGroup.ResolveData(template)?.PrefabPath ?? template));
            return null;
        }
        var item = parent.AddChild(prefab.Build);
        item.AddMissingComponent<SetRenderSortOrder>().SetSortOrder(sortOrder);
        return item;
    }

    /// <summary>Rounds a node's place, turn and scale as a level file does.</summary>
    public static void RoundTransform(Node node)
    {
        var rounded = new PokerTransformData(node);
        (node.Position, node.Angles, node.LocalScale) = (rounded._position, rounded._eulerAngle, rounded._localScale);
    }

    public static Node? FindInScene(string name) => World.Roots.FirstOrDefault(root => root.Name == name);

    private static Prefab? Load(string? template) =>
        ItemDataGroup.ResolveData(template) is { } row ? AssetEditorSimulation.LoadSync<Prefab>(row.PrefabPath) : null;

    private static int WholeNumber(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0;
}
