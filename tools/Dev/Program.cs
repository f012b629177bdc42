/*
 * Maps the first argument to a row of the command table, runs that row's delegate with the
 * remaining arguments, and returns its result as the exit code of the process. A UsageException,
 * thrown here or by the command itself, ends in one handler that prints the message and the usage
 * to the error stream. Any other exception passes through. A new command needs only its own row,
 * with a name that no other row has.
 */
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

// The third text names options for the command's own child processes, and others that its page in docs/ tells of.
(string Name, string Usage, string MoreOptions, Func<Arguments, int> Run)[] commands =
[
    (
        "autoplay",
        "--levels A-B[,FILE...] [--attempts N] [--seed N] [--batch N]   a careful player; prints wins and stars",
        "--only LEVELS",
        AutoplayCommand.Run
    ),
    (
        "bench",
        "[filter]   start-up, frame times, memory and headless speed, beside a bare window",
        "--probe NAME --profile DIR --since TICKS",
        BenchCommand.Run
    ),
    (
        "campaign",
        "[--list] [--fit FILE]   generates the map levels and their rows, fitted to a sweep of autoplay",
        "",
        CampaignCommand.Run
    ),
    (
        "career",
        "[--days N] [--seed N] [--profile DIR] [--from DAY --level N] [--thrifty]   weeks of a player who never buys",
        "--levels N --play DAY",
        CareerCommand.Run
    ),
    ("check", "[filter]   tables load, templates build, and all that is named exists", "", CheckCommand.Run),
    ("edit", "[ID] [--play]   the level editor; or the game, on a level that it has saved", "", EditCommand.Run),
    (
        "kills",
        "[filter]   kills each paying flow at many moments; fails on a reward lost or doubled",
        "--only FLOW --profile DIR --play HOW --after TIME",
        KillsCommand.Run
    ),
    (
        "monkey",
        "--seeds A-B [--minutes M] | --levels A-B[,FILE...] [--boosters] [--seed N]   random input and restarts; or random moves, all taken back, or all boosters on sale",
        "--only SEED --launch N --profile DIR --boards LEVELS --starts LEVELS",
        MonkeyCommand.Run
    ),
    (
        "publish",
        "DIR   copies the built content into a folder that the server serves as the CDN",
        "",
        PublishCommand.Run
    ),
    (
        "selftest",
        "JOB SUBJECT   odd jobs: checksums, a bundle map as JSON, a workbook of all templates",
        "",
        SelfTestCommand.Run
    ),
    (
        "shots",
        "DIR [filter] [--language NAME] [--size WxH] [--font FAMILY]   a picture of each screen, and contact sheets",
        "--only NAME",
        ShotsCommand.Run
    ),
    (
        "simulate",
        "--levels A-B[,C...] [--attempts N] [--out DIR]   measures how levels play, into workbooks; see docs/simulator.md",
        "--seed N --measure WHAT --passes N --replays N --grades A-B --refined N --templates A-B --template-attempts N --template-grades A-B --time-scale N --interval N --accelerate N --segments N --cir LIST --cscp N --vcfp N --dcmp N",
        SimulateCommand.Run
    ),
    (
        "visit",
        "[NAME] [--language NAME] [--size WxH] [--dev]   the real window, in the state of that picture; lists them without a name",
        "",
        VisitCommand.Run
    ),
];

// The match is exact and case-sensitive. Without arguments FirstOrDefault gives null, which equals
// no name, so the result is empty. It is found outside the try because the handler reads it too.
var chosen = Array.FindAll(commands, command => command.Name == args.FirstOrDefault());
try
{
    // The pattern needs exactly one match, so two rows with the same name would make both
    // unreachable. A match also proves that args has a first element, which makes the slice from 1
    // valid. Arguments gets both option texts, though the handler prints only the usage.
    return chosen is [var (_, usage, moreOptions, run)]
        ? run(new Arguments(args[1..], $"{usage} {moreOptions}"))
        : throw new UsageException(args is [var name, ..] ? $"There is no command {name}." : "Name a command.");
}
catch (UsageException mistake)
{
    Console.Error.WriteLine(mistake.Message);
    // An unknown or missing name lists all commands; a mistake in the options of a known one, such
    // as publish without its folder, shows just that command's line.
    foreach (var command in chosen is [] ? commands : chosen)
        Console.Error.WriteLine($"  ./dev {command.Name} {command.Usage}");
    // Commands choose their own codes for other failures, such as the 1 from publish when the
    // content check fails.
    return 2;
}
