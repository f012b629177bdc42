namespace Veltrane.Dev.Career;

/// <summary>What the tables mean to come to the player by itself on the home screen: windows, offers and guides.</summary>
public sealed class MeantToCome
{
    public SortedSet<string> Windows = [];
    public SortedSet<int> Guides = [];

    public static IEnumerable<int> FinishedGuides => HomeGuides.Where(id => GuideFsm.CheckGuideIdFinish((EGuideID)id));

    private static IEnumerable<int> HomeGuides =>
        GuideInfoC.Infos.Where(row => row.Value.isWindowTaskStop == 1).Select(row => row.Key);

    public static MeantToCome Read() =>
        new()
        {
            Windows =
            [
                .. WindowQueueC
                    .GetDataList()
                    .Select(row => row.uiFileName)
                    .Concat(GameFestivalActivityC.GetDataList().Select(row => row.uiFileName))
                    .Where(UIManager.IsExitAsset),
            ],
            Guides = [.. HomeGuides],
        };
}
