namespace Tessaron.Tests;

using System.Net;

/// <summary>Finds a port that nobody else on this machine listens at.</summary>
static class FreePort
{
    const int Tries = 20;

    /// <param name="open">Begins to listen at the port, or at several from it on.</param>
    public static T Open<T>(Func<int, T> open)
    {
        for (int tried = 1; ; tried++)
            try
            {
                return open(Random.Shared.Next(20_000, 32_000));
            }
            catch (Exception taken) when (taken is HttpListenerException or IOException && tried < Tries)
            {
                // Somebody was there first.
            }
    }
}
