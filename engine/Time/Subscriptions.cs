namespace Tessaron.Engine;

using R3;

/// <summary>Ends timers and observers together with the component that started them.</summary>
public static class Subscriptions
{
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        subscription.RegisterTo(owner.Lifetime);
        return subscription;
    }
}
