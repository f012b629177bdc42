namespace Veltrane.Game.Assets;

/// <summary>
/// Holds finished loads back until every earlier request has been answered, so that callbacks come
/// in request order and in a later frame, whichever assets happen to be loaded already.
/// </summary>
internal sealed class AnswerQueue
{
    private readonly Queue<Request> requests = [];

    public void Retain(AssetRef entry, object client, Action<bool, AssetRef?> callback, bool editorSimulation)
    {
        var request = new Request(entry, callback, Clock.Frame);
        request.Hold = entry.Retain(client, success => request.Success = success, editorSimulation);
        requests.Enqueue(request);
    }

    public void Deliver()
    {
        while (requests.TryPeek(out var request) && (request.IsWithdrawn || request.IsDue))
        {
            requests.Dequeue();
            if (!request.IsWithdrawn)
                Guard.Run(request.Answer);
        }
    }

    private sealed class Request(AssetRef entry, Action<bool, AssetRef?> callback, long frame)
    {
        public Reference.Item? Hold { get; set; }
        public bool? Success { get; set; }
        public bool IsWithdrawn => Hold is { IsReleased: true };
        public bool IsDue => Success.HasValue && Clock.Frame > frame;

        public void Answer() => callback(Success == true, entry);
    }
}
