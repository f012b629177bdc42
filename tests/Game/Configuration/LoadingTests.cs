/*
 * Loads the shipped tables and registries through the real asset path and checks that they are
 * complete, then checks how a faulty table is reported. Loading is not immediate: a read only
 * queues work, and its callback arrives while Run advances the world. StartAssets therefore has to
 * finish before a test starts reading.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Game.Configuration;

public class LoadingTests : WorldTest
{
    [Isolated]
    public void Every_shipped_table_and_registry_loads_without_a_complaint()
    {
        GameSetting.Instance.EnableLog = true;
        var loaded = new List<bool>();
        StartAssets();

        ScriptableDataManager.ReadScriptableDatas(loaded.Add, Assert.Fail);
        FormManager.ReadFroms(loaded.Add, Assert.Fail);
        // Nothing may report back before the world runs.
        Assert.Empty(loaded);
        Run(2);

        Assert.Equal([true, true], loaded);
        // Asking for each level forces its stored text to be parsed, so a bad row shows up here.
        Assert.All(StageInfoC.mDataTxt.Keys, level => Assert.NotNull(StageInfoC.GetDataById(level)));
        Assert.DoesNotContain(Host.Logged, line => line.Level == LogLevel.Error);

        // These enums serve as row keys, so a value added to one of them needs a row in its table.
        Assert.All(Enum.GetValues<QueueID>(), id => Assert.Contains((int)id, WindowQueueC.Infos));
        Assert.All(Enum.GetValues<FunctionOpenID>(), id => Assert.Contains((int)id, FunctionOpenC.Infos));
        Assert.All(Enum.GetValues<commonRewardType>(), id => Assert.Contains((int)id, ItemInfoC.Infos));
        Assert.All(ItemInfoC.ItemInfoS, item => Assert.Contains(item.nameKey, LanguageC.mLanguages));
        Assert.All(
            ItemInfoC.ItemInfoS.SelectMany(item => item.Talent),
            perk => Assert.Contains(perk.Value, TalentConfigC.Infos)
        );
    }

    [Fact]
    public void Every_key_of_the_shipped_constants_is_a_constant()
    {
        // GetField respects case and sees public members only, so a key spelt slightly differently
        // fails here.
        var sheet = ShippedAssets.Load<TextAsset>(AssetPaths.Table("constConfigInfo"))!;

        Assert.All(
            ReadBase.GetLineData(sheet.Name, sheet.Text),
            line => Assert.NotNull(typeof(ConstConfigData).GetField(line[0]))
        );
    }

    // Read as integers, the item table is malformed: its column "value" is spelt unlike IntClass.Value.
    [Isolated]
    [Case("noSuchForm")]
    [Case("ItemInfo")]
    public void A_missing_or_malformed_table_is_named_and_holds_its_step(string form)
    {
        var outcomes = new List<string>();
        var batch = new LoadBatch("Tables", [form, "Vip"], _ => outcomes.Add("done"), outcomes.Add);
        StartAssets();

        Integers.Read(form, (success, _) => batch.Report(form, success));
        VipC.Read("Vip", (success, _) => batch.Report("Vip", success));
        Run(2);

        // The step ends with the name of the failed form alone: although Vip loads, "done" must
        // not be reported.
        Assert.Equal([form], outcomes);
        Assert.Contains(Host.Logged, line => line.Message.Contains(AssetPaths.Table(form)));
    }

    private void StartAssets()
    {
        // Assert.True is itself the callback, so a failed start of the assets fails the test.
        AssetManager.Init(Assert.True);
        Run(1);
    }

    private sealed class Integers : Table<Integers, IntClass>;
}
