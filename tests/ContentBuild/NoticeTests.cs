/*
 * Writes three package folders and a font notice into a temporary folder, has NoticeWriter gather
 * them into one file, and checks both the text of that file and the returned list of packages
 * without a licence.
 */
using Veltrane.ContentBuild.Notices;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.ContentBuild;

public sealed class NoticeTests
{
    [Fact]
    public void A_pack_names_the_licence_of_each_package_or_the_package_that_has_none()
    {
        using var folder = new TemporaryFolder();
        var file = Path.Combine(folder.Path, "NOTICES.txt");
        var font = Path.Combine(folder.Path, "font.txt");
        File.WriteAllText(font, "Carla's letters are free.");

        var silent = NoticeWriter.Write(
            file,
            [
                Package("named", "<license type='expression'>MIT</license><copyright>Ann 2020</copyright>"),
                Package("enclosed", "<license type='file'>License.md</license>", "License.md", "Do as Bob pleases."),
                Package("silent", ""),
            ],
            [font]
        );

        var notices = File.ReadAllText(file);
        Assert.Contains("Copyright: Ann 2020\n\nPermission is hereby granted", notices);
        Assert.Contains("Do as Bob pleases.", notices);
        // The font's text has no line break at its end, so the writer has to add one, and it comes
        // after the packages.
        Assert.EndsWith("Carla's letters are free.\n", notices);
        // Write returns paths, whose last part is the id here; Single also fails if a licensed
        // package is listed.
        Assert.Equal("silent", Path.GetFileName(Assert.Single(silent)));

        string Package(string id, string facts, string? notice = null, string text = "")
        {
            var package = Directory.CreateDirectory(Path.Combine(folder.Path, id)).FullName;
            File.WriteAllText(
                Path.Combine(package, $"{id}.nuspec"),
                $"<package><metadata><id>{id}</id><version>1</version><authors>X</authors>{facts}</metadata></package>"
            );
            if (notice != null)
                File.WriteAllText(Path.Combine(package, notice), text);
            return package;
        }
    }
}
