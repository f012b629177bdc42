/*
 * Feeds small levels, sketched as text, to the rule check that the editor runs on a level and
 * compares the message it returns. An empty message means that the level passes. Broken ropes are
 * set by hand on the built level, because there the check also repairs the data.
 */
using Veltrane.Editor;

namespace Veltrane.Tests.Editor;

public class StageRuleTests
{
    /// <summary>
    /// Only the first broken rule is reported: a lock without a key beside a MedicinalLiquid card
    /// gives the message about keys, although that card alone gives the one about the mermaid.
    /// </summary>
    [Theory]
    [InlineData("?~a ?~a ?+KeyCard ?+LockCard [GameBox:5;;2] [ColorBanner:1.5;14|17]", "")]
    [InlineData("?+Pumpkin ?+Pumpkin [Pumpkin:2;] ?+MedicinalLiquid [Mermaid:1]", "")]
    [InlineData("?+Butterfly", "蝴蝶道具未配置")]
    [InlineData("? [Butterfly]", "蝴蝶卡牌未配置")]
    [InlineData("?+Butterfly [Butterfly]", "CardIndexID101蝴蝶牌没有蝴蝶卡背")]
    [InlineData("? [Pumpkin]", "南瓜车没有数据")]
    [InlineData("? [Pumpkin:two]", "南瓜车的收集数量格式不正确")]
    [InlineData("? [Pumpkin:2]", "配置了南瓜车但是没有南瓜")]
    [InlineData("?+Pumpkin ?+KeyCard", "配置了南瓜但是没有南瓜车")]
    [InlineData("?+Pumpkin [Pumpkin:1] [Pumpkin:1]", "南瓜车的收集数量和配置的南瓜数量不符")]
    [InlineData("?+LockCard ?+MedicinalLiquid", "钥匙数量不足")]
    [InlineData("? [ColorBanner]", "横幅压牌参数为空")]
    [InlineData("? [ColorBanner:wide;14|15]", "横幅压牌长度格式不正确")]
    [InlineData("? [ColorBanner:1.5]", "横幅压牌花色数量应大于等于两个")]
    [InlineData("? [ColorBanner:1.5;14|18]", "横幅压牌花色数据不正确   14和17之间")]
    [InlineData("? [GameBox]", "牌局宝箱参数长度不对")]
    [InlineData("? [GameBox:0;1]", "牌局宝箱数字数据不正确   1和13之间")]
    [InlineData("? [GameBox:1;5]", "牌局宝箱花色数据不正确  1和4之间")]
    [InlineData("? [Mermaid:;]", "美人鱼的收集数量格式不正确")]
    [InlineData("?+MedicinalLiquid", "配置了药水但是没有美人鱼")]
    public void The_first_broken_rule_is_named(string field, string message)
    {
        Assert.Equal(message, StageRules.CheckSatgeData(LevelSketch.Build(field, "?")));
        // Checks both ways: a real message must have an English text, and the empty one must have
        // none.
        Assert.Equal(message != "", Messages.InEnglish(message) != null);
    }

    [Theory]
    [InlineData("102 103", "101", "暂不支持关联牌一对多: 101")]
    [InlineData("109", "", "关联牌数据为空：101")]
    [InlineData("102", "101 103", "关联牌数据缺失：102")]
    [InlineData("102", "103", "关联牌数据不匹配：101-102")]
    public void A_broken_rope_is_named_and_removed(string first, string second, string message)
    {
        var level = LevelSketch.Build("? ? ?", "?");
        // Zip stops after two, so only cards 101 and 102 get partners and 103 is left as built.
        // Dropping empty entries turns "" into no partners, where int.Parse would throw.
        foreach (var (card, ids) in level.OpreationCardDatas.Zip([first, second]))
            card.connectCardIds = [.. ids.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

        Assert.Equal($"{message} (数据已清理,需重新加载)", StageRules.CheckSatgeData(level));
        // The check empties the partners of all the cards, even where just one rope was broken.
        Assert.All(level.OpreationCardDatas, card => Assert.Empty(card.connectCardIds));
    }
}
