/*
 * Checks how files reach the game: downloads that resume, the server's CDN folder, binary patches
 * and the copying of files out of the installed package. Most tests start a real server over a
 * folder in the test's profile, then step the host until the work is done. Old and New are the two
 * versions of one file. Where a shortcut such as a part file or a patch ought to be used, the
 * server offers a useless whole file, so success proves that the shortcut was taken.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Net;
using Veltrane.Server;

namespace Veltrane.Tests.Game.Assets;

/// <summary>Files on their way from a real server's CDN folder: whole, resumed, patched, and out of a package.</summary>
public sealed class TransferTests : WorldTest
{
    private static readonly byte[] Old = Noise(seed: 1, 60_000);
    /// <summary>
    /// Mixes the changes a patch must handle: 500 new bytes, a block moved to the front, and a
    /// block in which each 97th byte is raised by one. That makes 500 + 40,000 + 19,000 = 59,500
    /// bytes.
    /// </summary>
    private static readonly byte[] New =
    [
        .. Noise(2, 500),
        .. Old[20_000..],
        .. Old[..19_000].Select((b, i) => (byte)(i % 97 == 0 ? b + 1 : b)),
    ];

    private string Folder => Host.ProfileFolder;

    private string Target => Path.Combine(Folder, "fetched", "new.ab");

    [Isolated]
    [Case("half")]
    [Case("whole")]
    [Case("too long")]
    [Case("wrong")]
    public void A_download_goes_on_from_its_part_file_unless_that_is_wrong(string part)
    {
        // The server's copy is of no use where the part file should have served.
        using var server = Serve(
            part switch
            {
                "half" => [.. new byte[1000], .. New[1000..]],
                "whole" => [],
                _ => New,
            }
        );
        Directory.CreateDirectory(Path.GetDirectoryName(Target)!);
        // An older version already stands at the target and has to be replaced.
        File.WriteAllBytes(Target, Old);
        // The wrong part is as long as the good half, so its length gives nothing away and the
        // hash of the finished file has to.
        File.WriteAllBytes(
            Target + ".part",
            part switch
            {
                "half" => New[..1000],
                "whole" => New,
                "too long" => [.. New, 0],
                _ => Old[..1000],
            }
        );
        var (downloader, isDone) = (new Node("Downloader").Spawn().Add<Downloader>(), false);
        downloader.onFinished = (success, _) => isDone = success;

        downloader.AddDownload(
            $"{server.Address}cdn/new.ab",
            "new.ab",
            Target,
            null,
            Utility.GetMD5Hash(New),
            New.Length
        );
        downloader.StartDownload();
        Host.Run(4);

        Assert.True(isDone);
        Assert.Equal(New, File.ReadAllBytes(Target));
        // A leftover part file would be picked up by the next download of this target.
        Assert.False(File.Exists(Target + ".part"));
    }

    [Isolated]
    public async Task The_cdn_serves_nothing_outside_its_folder()
    {
        using var server = Serve(New);
        // The link lies inside the folder but leads out of it, so checking the requested path
        // alone would not be enough. Serve has to run first, since it creates the folder.
        File.CreateSymbolicLink(Path.Combine(Folder, "cdn", "link"), Path.Combine(Folder, GameServer.DatabaseFile));
        using var client = new HttpClient();
        // The separators are encoded because the client would resolve a plain ../ itself before
        // sending the request.
        foreach (
            var name in new[] { "..%2Fserver.db", "%2E%2E/server.db", "..%5Cserver.db", "link", "", "/etc/hostname" }
        )
            Assert.Equal(HttpStatusCode.NotFound, (await client.GetAsync($"{server.Address}cdn/{name}")).StatusCode);
    }

    [Isolated]
    [Case("good")]
    [Case("cut short")]
    [Case("missing")]
    public void A_patch_is_used_or_else_the_whole_file(string patchState)
    {
        // MakePatch runs in each case, also when the patch is withheld, because it writes the old
        // file that the offer points to.
        var patch = patchState == "cut short" ? MakePatch()[..200] : MakePatch();
        using var server = Serve(patchState == "good" ? [] : New);
        if (patchState != "missing")
            File.WriteAllBytes(Path.Combine(Folder, "cdn", "new.ab.patch"), patch);
        var (oldHash, result) = (Utility.GetMD5Hash(Old), (bool?)null);

        // The offer carries the hash and length of the patch as served. A patch cut to 200 bytes
        // therefore passes as a good download and fails only when it is applied.
        PatchManager.Instance.LoadAsync(
            new LoadRequest($"{server.Address}cdn/new.ab", Utility.GetMD5Hash(New), New.Length) { FilePath = Target },
            new PatchOffer(Path.Combine(Folder, "old"), oldHash, oldHash, Utility.GetMD5Hash(patch), patch.Length),
            (success, _) => result = success
        );
        StepUntil(() => result != null);

        Assert.True(result);
        Assert.Equal(New, File.ReadAllBytes(Target));
        // Neither the patch nor a part file may be left beside the result.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(Target)!));
    }

    [Isolated]
    public void A_damaged_patch_is_refused_or_stays_within_its_length()
    {
        var patch = MakePatch();
        // Tries each of the first 40 bytes, which cover the 32-byte bsdiff header with its
        // lengths, and then every 23rd byte to keep the test short.
        for (var at = 0; at < patch.Length; at += at < 40 ? 1 : 23)
        {
            var flipped = patch.ToArray();
            flipped[at] ^= 0x81;
            // Each position gives two kinds of damage: a patch that ends there and one with two
            // bits flipped there.
            foreach (var damaged in new[] { patch[..at], flipped })
            {
                using var target = new MemoryStream();
                var failure = Record.Exception(() => BinaryPatch.Apply(Old, damaged, target));
                Assert.True(failure is null or InvalidDataException, $"At {at}: {failure}");
                // A damaged length must not make the output grow without bound.
                Assert.InRange(target.Length, 0, 2 * New.Length);
                // A cut patch that still applies must give the exact file. A flipped one may give
                // wrong bytes without an error, which is left to the hash of the result.
                if (failure == null && damaged != flipped)
                    Assert.Equal(New, target.ToArray());
            }
        }
    }

    [Isolated]
    public void The_preload_copies_the_map_once_and_nothing_else()
    {
        InstalledPackage.Location = Path.Combine(Folder, "package.zip");
        // A zip being created can have just one entry open at a time, so each writer is closed
        // before the next begins.
        using (var package = ZipFile.Open(InstalledPackage.Location, ZipArchiveMode.Create))
            foreach (
                var name in new[]
                {
                    "Bundle/assetbundlemap.json",
                    "Bundle/assetbundlemap.json.md5.txt",
                    "Bundle/../escape",
                }
            )
                using (var entry = new StreamWriter(package.CreateEntry(name).Open()))
                    entry.Write(name);
        List<string> answers = [];
        var preload = PreloadManager.Instance;

        preload.Init(success => answers.Add($"done {success}"));
        preload.RequestPriority("assetbundlemap.json.md5.txt", Note);
        // The package does hold an entry of this name, so the refusal is due to the path and not
        // to a missing file.
        preload.RequestPriority("../escape", Note);
        StepUntil(() => preload.IsCompleted);
        // A second call after completion answers at once: no step follows before the answers are
        // compared.
        preload.Init(success => answers.Add($"again {success}"));

        Assert.Equal(["../escape False", "assetbundlemap.json.md5.txt True", "done True", "again True"], answers);
        // The two files are the map and its checksum.
        Assert.Equal(2, Directory.GetFiles(ABUtility.GetPersistentDataDir()).Length);
        Assert.False(File.Exists(Path.Combine(Folder, "escape")));

        void Note(bool success, string file) => answers.Add($"{file} {success}");
    }

    /// <summary>
    /// The fixed seed gives the same bytes on each call, so failures can be repeated.
    /// </summary>
    private static byte[] Noise(int seed, int length)
    {
        var bytes = new byte[length];
        new Random(seed).NextBytes(bytes);
        return bytes;
    }

    /// <summary>
    /// Puts the file in place before the server starts and waits until it has started, so a request
    /// can follow at once. The caller disposes of the server.
    /// </summary>
    private GameServer Serve(byte[] file)
    {
        File.WriteAllBytes(
            Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "cdn")).FullName, "new.ab"),
            file
        );
        var server = new GameServer(new ServerOptions(Folder));
        server.Started.Wait();
        return server;
    }

    /// <summary>
    /// Needs the bsdiff tool on the machine. It leaves the old version in the profile folder, where
    /// the patch test uses it.
    /// </summary>
    private byte[] MakePatch()
    {
        string[] files = [Path.Combine(Folder, "old"), Path.Combine(Folder, "new"), Path.Combine(Folder, "patch")];
        File.WriteAllBytes(files[0], Old);
        File.WriteAllBytes(files[1], New);
        using var tool = Process.Start("bsdiff", files);
        tool.WaitForExit();
        return File.ReadAllBytes(files[2]);
    }

    /// <summary>
    /// Steps the host so that callbacks can arrive, and sleeps between steps to give the worker
    /// real time. Simulated time would not do, as the worker does not run on it, and the limit of a
    /// minute turns a hang into a failure.
    /// </summary>
    private void StepUntil(Func<bool> isDone)
    {
        for (var patience = Stopwatch.StartNew(); !isDone(); Thread.Sleep(1))
        {
            Assert.True(patience.Elapsed < TimeSpan.FromMinutes(1), "The worker never reported.");
            Host.Step();
        }
    }
}
