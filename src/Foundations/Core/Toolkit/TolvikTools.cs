namespace Veltrane.Game.Core;

/// <summary>
/// The general toolkit, in one file for each concern. This one holds lists used as stacks,
/// comparisons and paths.
/// </summary>
public static partial class TolvikTools
{
    public static void Push<T>(this List<T>? list, T t) => list?.Add(t);

    /// <summary>The last element, or the default when there is none.</summary>
    public static T? Peek<T>(this List<T>? list) => list is [.., var last] ? last : default;

    /// <summary>Takes the last element off, or gives the default when there is none.</summary>
    public static T? Pop<T>(this List<T>? list)
    {
        if (list is not [.., var last])
            return default;

        list.RemoveAt(list.Count - 1);
        return last;
    }

    public static bool Judge(double num, double num2, EJudge judge) =>
        judge switch
        {
            EJudge.Greater => num > num2,
            EJudge.GreaterOrEquals => num >= num2,
            EJudge.Less => num < num2,
            EJudge.LessOrEquals => num <= num2,
            EJudge.Equals => num == num2,
            EJudge.NoEquals => num != num2,
            _ => false,
        };

    /// <summary>Creates the folders of a path. A last component with an extension is taken for a file.</summary>
    public static void CheckTargetPath(string targetPath)
    {
        var path = targetPath.Replace('\\', '/');
        var lastSlash = path.LastIndexOf('/');
        if (path.LastIndexOf('.') > Math.Max(lastSlash, 0))
            path = path[..(lastSlash + 1)];
        if (path.Length > 0)
            Directory.CreateDirectory(path);
    }
}

/// <summary>The comparisons that a table's conditions can ask for.</summary>
public enum EJudge
{
    Greater = 0,
    GreaterOrEquals = 1,
    Less = 2,
    LessOrEquals = 3,
    Equals = 4,
    NoEquals = 5,
}
