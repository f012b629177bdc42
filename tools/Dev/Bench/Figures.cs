/*
 * Carries measurements between processes as text: probes write lines with Print, and the parent
 * looks them up by name, where the first match counts and a missing name throws.
 */
namespace Veltrane.Dev.Bench;

/// <summary>The "name value" lines that a probe has printed.</summary>
internal sealed class Figures(string output)
{
    public const double BytesPerMegabyte = 1024 * 1024;

    public double this[string name] =>
        double.Parse(output.Split('\n').Select(line => line.Split(' ')).First(words => words[0] == name)[1]);

    public static void Print(string name, double value) => Console.WriteLine($"{name} {value:0.##}");

    public static double Percentile(IEnumerable<double> values, int percent)
    {
        var sorted = values.Order().ToList();
        // Nearest rank, without interpolation: for 5 values and 50 percent, ceil(2.5) - 1 = 2, the
        // third smallest. An empty list throws.
        return sorted[(int)Math.Ceiling(sorted.Count * percent / 100.0) - 1];
    }

    public void Print(string name) => Print(name, this[name]);
}
