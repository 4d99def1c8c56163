namespace Tessaron.Engine;

/// <summary>Nobody collects anything, so there is nothing to ask.</summary>
sealed class ConsentNotRequired : IConsent
{
    public Task<bool> AskIfRequired() => Services.Later(true);

    public Task<ConsentOptions> GetOptions() => Services.Later(ConsentOptions.NotRequired);

    public void ShowOptions() { }
}
