using Veltrane.Dev;
using Veltrane.Dev.Autoplay;
using Veltrane.Dev.Bench;
using Veltrane.Dev.Campaign;
using Veltrane.Dev.Career;
using Veltrane.Dev.Checks;
using Veltrane.Dev.Edit;
using Veltrane.Dev.Kills;
using Veltrane.Dev.Monkey;
using Veltrane.Dev.SelfTests;
using Veltrane.Dev.Shots;
using Veltrane.Dev.Simulator;

(string Name, string Usage, Func<Arguments, int> Run)[] commands =
[
    (
        "autoplay",
        "--levels A-B[,FILE...] [--attempts N] [--seed N] [--batch N]   a careful player; prints wins and stars",
        AutoplayCommand.Run
    ),
    ("bench", "[filter]   start-up, frame times, memory and headless speed, beside a bare window", BenchCommand.Run),
    (
        "campaign",
        "[--list] [--fit FILE]   generates the map levels and their rows, fitted to a sweep of autoplay",
        CampaignCommand.Run
    ),
    (
        "career",
        "[--days N] [--seed N] [--profile DIR] [--from DAY --level N] [--thrifty]   weeks of a player who never buys",
        CareerCommand.Run
    ),
    ("check", "[filter]   tables load, templates build, and all that is named exists", CheckCommand.Run),
    ("edit", "[ID] [--play]   the level editor; or the game, on a level that it has saved", EditCommand.Run),
    ("kills", "[filter]   kills each paying flow at many moments; fails on a reward lost or doubled", KillsCommand.Run),
    (
        "monkey",
        "--seeds A-B [--minutes M]   random input and restarts; fails on a fault or a dead end",
        MonkeyCommand.Run
    ),
    ("publish", "DIR   copies the built content into a folder that the server serves as the CDN", PublishCommand.Run),
    (
        "selftest",
        "JOB SUBJECT   odd jobs: checksums, a bundle map as JSON, a workbook of all templates",
        SelfTestCommand.Run
    ),
    (
        "shots",
        "DIR [filter] [--language NAME] [--size WxH] [--font FAMILY]   a picture of each screen, and contact sheets",
        ShotsCommand.Run
    ),
    (
        "simulate",
        "--levels A-B[,C...] [--attempts N] [--out DIR]   measures how levels play, into workbooks; see docs/simulator.md",
        SimulateCommand.Run
    ),
    (
        "visit",
        "[NAME] [--language NAME] [--size WxH] [--dev]   the real window, in the state of that picture; lists them without a name",
        VisitCommand.Run
    ),
];

var command = commands.FirstOrDefault(candidate => candidate.Name == args.FirstOrDefault());
try
{
    return command.Run != null ? command.Run(new Arguments(args[1..])) : throw new UsageException("Name a command.");
}
catch (UsageException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    foreach (var (name, usage, _) in commands)
        Console.Error.WriteLine($"  ./dev {name} {usage}");
    return 2;
}
