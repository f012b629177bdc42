using Veltrane.Dev.Campaign;

namespace Veltrane.Dev.Checks;

/// <summary>The committed levels and stage rows are those that the generator makes.</summary>
public sealed class CampaignCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        if (CampaignFiles.OutOfDate([.. CampaignGenerator.Generate()]) is [var first, ..] files)
            findings.Add("campaign", $"{files.Count} files are out of date, such as {first.Path}; run ./dev campaign");
    }
}
