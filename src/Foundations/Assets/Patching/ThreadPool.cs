namespace Veltrane.Game.Assets;

/// <summary>Work for a <see cref="ThreadPool{T}"/>. It reports its own failure, and lets no exception escape.</summary>
public interface IThreadPoolLoad
{
    void Load();
}

/// <summary>A few background threads that take tasks in the order in which they came.</summary>
public sealed class ThreadPool<T>
    where T : class, IThreadPoolLoad
{
    private readonly object _locker = new();
    private readonly Queue<T?> _taskQueue = [];
    private readonly int workerCount;

    public ThreadPool(int workerCount, string name)
    {
        this.workerCount = workerCount;
        for (var index = 0; index < workerCount; index++)
            new Thread(Work) { IsBackground = true, Name = $"{name} ThreadPool worker {index}" }.Start();
    }

    /// <param name="task">Null ends the worker that takes it.</param>
    public void EnqueueTask(T? task)
    {
        lock (_locker)
        {
            _taskQueue.Enqueue(task);
            Monitor.PulseAll(_locker);
        }
    }

    /// <summary>Drops what waits, and ends each worker after the task in its hands.</summary>
    public void Abort()
    {
        lock (_locker)
        {
            _taskQueue.Clear();
            for (var index = 0; index < workerCount; index++)
                EnqueueTask(null);
        }
    }

    private void Work()
    {
        while (Take() is { } task)
            task.Load();
    }

    private T? Take()
    {
        lock (_locker)
        {
            while (_taskQueue.Count == 0)
                Monitor.Wait(_locker);
            return _taskQueue.Dequeue();
        }
    }
}
