namespace Veltrane.Game.Assets;

/// <summary>Tasks on their way through a pool of workers: waiting, running, and complete but not yet reported. For the main thread.</summary>
public sealed class WorkQueue<T>(int workerCount)
    where T : class, IThreadPoolLoad
{
    private readonly Lock _mutex = new();
    private readonly List<T> _runningQueue = [],
        _completeQueue = [];
    private readonly ThreadPool<Job> pool = new(workerCount, typeof(T).Name);

    /// <summary>Started from the front.</summary>
    public List<T> Waiting { get; } = [];

    public T[] Running => Copy(_runningQueue);

    public T[] Complete => Copy(_completeQueue);

    /// <summary>Hands tasks of a list to the workers that are free.</summary>
    public void StartFrom(List<T> tasks)
    {
        lock (_mutex)
        {
            for (; _runningQueue.Count < workerCount && tasks is [var next, ..]; tasks.RemoveAt(0))
            {
                _runningQueue.Add(next);
                pool.EnqueueTask(new Job(this, next));
            }
        }
    }

    public T? TakeComplete()
    {
        lock (_mutex)
        {
            if (_completeQueue is not [var first, ..])
                return null;
            _completeQueue.RemoveAt(0);
            return first;
        }
    }

    public void Abort() => pool.Abort();

    private T[] Copy(List<T> tasks)
    {
        lock (_mutex)
            return [.. tasks];
    }

    private sealed class Job(WorkQueue<T> owner, T task) : IThreadPoolLoad
    {
        public void Load()
        {
            task.Load();
            lock (owner._mutex)
            {
                owner._runningQueue.Remove(task);
                owner._completeQueue.Add(task);
            }
        }
    }
}
