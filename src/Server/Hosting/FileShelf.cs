using Microsoft.AspNetCore.Http;

namespace Veltrane.Server.Hosting;

/// <summary>Serves a folder of published content as the game's CDN, whole files or one range of bytes.</summary>
internal sealed class FileShelf(string folder)
{
    public const string Prefix = "/cdn/";

    public async Task Serve(HttpContext http)
    {
        var response = http.Response;
        if (http.Request.Method != HttpMethods.Get || Find(http.Request.Path.Value![Prefix.Length..]) is not { } file)
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }

        var (first, last) = (0L, file.Length - 1);
        if (
            http.Request.GetTypedHeaders().Range is { Ranges.Count: 1 } asked
            && asked.Ranges.First() is { From: { } from } range
        )
        {
            (first, last) = (from, Math.Min(range.To ?? last, last));
            var isInside = first <= last;
            response.StatusCode = isInside
                ? StatusCodes.Status206PartialContent
                : StatusCodes.Status416RangeNotSatisfiable;
            response.Headers.ContentRange = isInside ? $"bytes {first}-{last}/{file.Length}" : $"bytes */{file.Length}";
            if (!isInside)
                return;
        }
        response.Headers.AcceptRanges = "bytes";
        (response.ContentType, response.ContentLength) = ("application/octet-stream", last - first + 1);
        await response.SendFileAsync(file.FullName, first, last - first + 1, http.RequestAborted);
    }

    /// <summary>Null unless every step of the name is a plain one and no link, so that it cannot lead out of the folder.</summary>
    private FileInfo? Find(string name)
    {
        var path = folder;
        foreach (var step in name.Split('/'))
        {
            if (
                step is "" or ['.', ..]
                || !step.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '_' or '-')
            )
                return null;
            path = Path.Combine(path, step);
            if (new FileInfo(path).LinkTarget != null)
                return null;
        }
        return new FileInfo(path) is { Exists: true } file ? file : null;
    }
}
