/*
 * Pairs each Chinese line that the editor returns or logs with its English meaning, so that a
 * finished line can be explained afterwards. Callers use a message as a string or fill its holes
 * through With; InEnglish then offers the line to Explain of each message, which cuts the values
 * out of the Chinese and puts them into the English. The Chinese wording therefore serves as the
 * key for finding the English. Explain takes values by position, so holes must be numbered in the
 * order they stand in the Chinese, and the English may skip a hole but not use a higher one.
 * LoadedLinkMismatch reads LinkMismatch.English during initialisation, so LinkMismatch must be
 * declared before it.
 */
namespace Veltrane.Editor;

/// <summary>All that the editor says to a designer.</summary>
public static class Messages
{
    /// <summary>The level rules.</summary>
    public static readonly Message LinkToMany =
            new(
                "暂不支持关联牌一对多: {0} (数据已清理,需重新加载)",
                "Card {0} is tied to several cards. Its ropes were removed."
            ),
        LinkToNothing =
            new(
                "关联牌数据为空：{0} (数据已清理,需重新加载)",
                "Card {0} is tied to a missing card. The rope was removed."
            ),
        LinkNotReturned =
            new(
                "关联牌数据缺失：{0} (数据已清理,需重新加载)",
                "Card {0} is not tied back to its partner alone. The rope was removed."
            ),
        LinkMismatch =
            new(
                "关联牌数据不匹配：{0}-{1} (数据已清理,需重新加载)",
                "Card {0} is tied to card {1}, which is tied to another. The rope was removed."
            ),
        NoButterflyProp = new("蝴蝶道具未配置", "There are flowers, but no butterfly."),
        NoButterflyCard = new("蝴蝶卡牌未配置", "There is a butterfly, but no flower."),
        CartWithoutCount = new("南瓜车没有数据", "A pumpkin cart has no count."),
        CartCountFormat = new("南瓜车的收集数量格式不正确", "A pumpkin cart's count is not a whole number."),
        NoPumpkins = new("配置了南瓜车但是没有南瓜", "There is a pumpkin cart, but no pumpkin."),
        NoCart = new("配置了南瓜但是没有南瓜车", "There are pumpkins, but no cart."),
        PumpkinCount =
            new("南瓜车的收集数量和配置的南瓜数量不符", "The carts' counts differ from the number of pumpkins."),
        NoBack = new("CardIndexID{0}没有卡背", "Card {0} has no back."),
        FlowerWithoutBack =
            new("CardIndexID{0}蝴蝶牌没有蝴蝶卡背", "Card {0} has a flower, so it needs the butterfly back."),
        BackWithoutFlower =
            new("CardIndexID{0}不是蝴蝶牌有蝴蝶卡背", "Card {0} has the butterfly back, but no flower."),
        TooFewLocks = new("锁数量不足", "There are more keys than locks."),
        TooFewKeys = new("钥匙数量不足", "There are more locks than keys."),
        BannerEmpty = new("横幅压牌参数为空", "A banner has no parameters."),
        BannerWidthFormat = new("横幅压牌长度格式不正确", "A banner's width is not a number."),
        BannerSuitCount = new("横幅压牌花色数量应大于等于两个", "A banner needs two suits or more."),
        BannerSuitFormat = new("横幅压牌花色格式不正确", "A banner's suit is not a whole number."),
        BannerSuitRange = new("横幅压牌花色数据不正确   14和17之间", "A banner's suits must be from 14 to 17."),
        BoxFields = new("牌局宝箱参数长度不对", "A treasure box needs a rank and a suit."),
        BoxRankFormat = new("牌局宝箱数字格式不正确", "A treasure box's rank is not a whole number."),
        BoxRankRange = new("牌局宝箱数字数据不正确   1和13之间", "A treasure box's rank must be from 1 to 13."),
        BoxSuitFormat = new("牌局宝箱花色格式不正确", "A treasure box's suit is not a whole number."),
        BoxSuitRange = new("牌局宝箱花色数据不正确  1和4之间", "A treasure box's suit must be from 1 to 4."),
        MermaidWithoutCount = new("美人鱼没有数据", "A mermaid has no count."),
        MermaidCountFormat = new("美人鱼的收集数量格式不正确", "A mermaid's count is not a whole number."),
        NoPotions = new("配置了美人鱼但是没有药水", "There is a mermaid, but no potion."),
        NoMermaid = new("配置了药水但是没有美人鱼", "There are potions, but no mermaid."),
        PotionCount =
            new("美人鱼的收集数量和配置的药水数量不符", "The mermaids' counts differ from the number of potions.");

    /// <summary>Refusals.</summary>
    public static readonly Message NothingSelected = new("没有选中扑克", "No card is selected."),
        NeedsTwoCards = new("关联需要选中两张牌", "Select two cards to relate."),
        DealCardRelated = new("发牌区的牌不能关联", "A deal card cannot be related."),
        RelatedToItself = new("RelationPukeData 关联的nCardId：{0} 不能一样", "Card {0} cannot be related to itself."),
        NoRuler = new("无标尺", "Choose a ruler card first."),
        NoSuchLayer = new("没有这一层", "There is no such layer."),
        LayerFull = new("第{0}层已满", "Layer {0} has no room: a layer holds 99 cards."),
        NoSuchObject = new("不存在这个物体", "There is no such card."),
        CardGone = new("{0}说：已经没有这个牌了", "The card is no longer in its layer."),
        BadLayer = new("layerID出错", "The card cannot take that place."),
        SlopeOverflow = new("斜率溢出", "The row runs out of bounds.");

    /// <summary>Files, and what goes wrong in loading them.</summary>
    public static readonly Message BadId = new("关卡ID不是有效的文件名：{0}", "The id must be a plain file name."),
        NotWritten = new("保存失败：{0}", "The file could not be written; the old one is kept."),
        NoSuchFile = new("查无此文件：  {0}", "There is no such level."),
        LoadedLinkMismatch = new("关联牌数据不匹配：{0} - {1} (数据已清理,需重新加载)", LinkMismatch.English),
        RelationWithoutCard =
            new(
                "解析关联牌数据，找不到CardIndexId为：{0}和 CardIndexId:{1}的牌",
                "The relation of cards {0} and {1} names a missing card, and was dropped."
            ),
        EffectNotLoaded = new("{0} 加载失败", "An effect's picture is missing."),
        PropNotLoaded = new(" AssetEditorSimulation.LoadSync Error, assetName:{0}", "A prop's picture is missing."),
        NoLayoutName = new("GoHome 参数异常", "The prop names no path or layout."),
        NoMoveBorder = new("找不到 MoveBorder 对象!", "The scene has no marker for moving boards."),
        NoMoveBorderSides = new("找不到MoveBorder下的左右子节点", "The marker for moving boards lacks a side.");

    /// <summary>The overlap report.</summary>
    public static readonly Message CardOnCard = new(" 扑克牌：{0} 和 扑克牌：{1}", "{0} and {1} overlap in one layer."),
        CardOnLock = new(" 扑克牌：{0} 和 区域锁：{1}", "{0} lies on the zone {1}."),
        LockOnLock = new("m:{0} k:{1} 区域锁：{2} 和 区域锁：{3}", "The zones {2} and {3} overlap."),
        OverlapReport = new("_result:{0} 重叠", "Some things overlap.");

    /// <summary>
    /// Static initialisers run from top to bottom, so this must stay below the messages: a field
    /// that is not yet set reads as null, and OfType would drop it without an error. GetFields
    /// without flags finds public fields only, so a new public message joins by itself and this
    /// private array is left out. InEnglish takes the first message that fits. For
    /// "CardIndexID7没有卡背", the text of NoBack splits around its hole into "CardIndexID" and "没有卡背",
    /// the 7 between them is captured, and the answer is "Card 7 has no back."
    /// </summary>
    private static readonly Message[] All =
    [
        .. typeof(Messages).GetFields().Select(field => field.GetValue(null)).OfType<Message>(),
    ];

    /// <summary>The meaning of a line that the editor returned or logged; null for a line that is not its own.</summary>
    public static string? InEnglish(string line) =>
        All.Select(message => message.Explain(line)).FirstOrDefault(english => english != null);
}
