namespace Tessaron.Engine;

/// <summary>
/// Runs long work (decoding, compressing, requests) on the pool. Results come back on the main thread in a later frame,
/// in the order in which the jobs ended; with a host that waits for them, in the order in which they began.
/// </summary>
public static class Background
{
    static readonly List<Job> jobs = [];

    /// <summary>Jobs whose results haven't come back yet.</summary>
    public static int Count => jobs.Count;

    /// <summary>Call it on the main thread only.</summary>
    public static Task<T> Run<T>(Func<T> work) => Track(Task.Run(work));

    public static Task Run(Action work) => Run(() => { work(); return true; });

    /// <summary>Lets the frames wait for a task that was started elsewhere, such as an HTTP exchange.</summary>
    public static Task<T> Track<T>(Task<T> task)
    {
        var job = new Job<T>(task);
        jobs.Add(job);
        return job.Result.Task;
    }

    /// <summary>Nobody waits any longer for what an earlier game began.</summary>
    internal static void Reset() => jobs.Clear();

    internal static void Deliver(bool waitForAll)
    {
        int count = jobs.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            var job = jobs[i];
            if (waitForAll)
                job.Wait();
            if (job.IsDone)
                job.Finish();
            else
                jobs[kept++] = job;
        }
        jobs.RemoveRange(kept, count - kept);
    }

    abstract class Job
    {
        public abstract bool IsDone { get; }
        public abstract void Wait();
        public abstract void Finish();
    }

    sealed class Job<T>(Task<T> task) : Job
    {
        public TaskCompletionSource<T> Result { get; } = new();
        public override bool IsDone => task.IsCompleted;
        public override void Wait() => ((IAsyncResult)task).AsyncWaitHandle.WaitOne();

        public override void Finish()
        {
            if (task.IsCanceled)
                Result.SetCanceled();
            else if (task.Exception != null)
                Result.SetException(task.Exception.InnerExceptions);
            else
                Result.SetResult(task.Result);
        }
    }
}
