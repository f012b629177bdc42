namespace Veltrane.Engine.Hosting;

/// <summary>Runs a callback so that its exception is reported and the rest of the frame still happens.</summary>
public static class Guard
{
    public static void Run(Action? callback)
    {
        if (callback != null)
            Run(static action => action(), callback);
    }

    public static void Run<T>(Action<T>? callback, T argument)
    {
        try
        {
            callback?.Invoke(argument);
        }
        catch (Exception exception)
        {
            Log.Fault(exception);
        }
    }
}
