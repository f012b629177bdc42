/*
 * Keeps hidden pieces in a queue, built from a template under one parent. PreloadPool must come
 * first; Spawn then hands out the piece that has waited longest, and EnterFreePool takes it back,
 * at once or after a delay. Pieces in play are not tracked, so ClearPool destroys only the spare
 * ones.
 */
namespace Veltrane.Game.Activities;

/// <summary>The spare coins or balls of a machine, so that none is made or destroyed in play.</summary>
public abstract class BodyPool<TSelf> : DravikSingletion<TSelf>
    where TSelf : BodyPool<TSelf>, new()
{
    private const float AtOnce = 0.001f;

    private readonly Queue<Node> free = [];
    private Func<Node>? prefab;
    private Node? parent;

    public void PreloadPool(int count, Func<Node> template, Node pool)
    {
        (prefab, parent) = (template, pool);
        free.Clear();
        for (var i = 0; i < count; i++)
            CreateOne();
    }

    /// <summary>
    /// A piece may enter once per spawn: a second time would queue it twice, and two later spawns
    /// would share it.
    /// </summary>
    public void EnterFreePool(Node piece, float time = 0)
    {
        if (time >= AtOnce)
        {
            piece.Require<RigidBody>().CallAfter(time, () => EnterFreePool(piece));
            return;
        }
        piece.Active = false;
        piece.Require<RigidBody>().Enabled = true;
        free.Enqueue(piece);
    }

    public void ClearPool()
    {
        while (free.TryDequeue(out var piece))
            piece.Destroy();
    }

    /// <summary>The oldest spare piece, at rest, where <paramref name="place"/> puts it.</summary>
    protected Node Spawn(Action<Node> place)
    {
        // Tops up at one spare and not at none, so that one is still left after the dequeue.
        while (free.Count <= 1)
            CreateOne();
        var piece = free.Dequeue();
        var body = piece.Require<RigidBody>();
        body.Velocity = body.Spin = Vector3.Zero;
        place(piece);
        piece.Active = true;
        return piece;
    }

    private void CreateOne()
    {
        if (prefab == null || parent == null)
            throw new InvalidOperationException($"{typeof(TSelf).Name} has not been given a template.");
        var piece = prefab().Hidden();
        parent.AddChildren(piece);
        free.Enqueue(piece);
    }
}
