using System.Text;

namespace Veltrane.Engine.Storage;

/// <summary>A text file that only grows so far. A full one replaces the one before it, so there are never more than two.</summary>
public static class BoundedFile
{
    public static void Append(string path, string text, int mostBytes)
    {
        var file = new FileInfo(path);
        if (file.Exists && file.Length + Encoding.UTF8.GetByteCount(text) > mostBytes)
            File.Move(path, path + ".old", overwrite: true);
        File.AppendAllText(path, text);
    }
}
