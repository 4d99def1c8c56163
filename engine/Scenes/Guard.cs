namespace Tessaron.Engine;

/// <summary>Keeps one failing hook from taking the game with it: the error is logged and the frame goes on.</summary>
static class Guard
{
    public static void Run<T>(T subject, Action<T> action)
    {
        try
        {
            action(subject);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}
