namespace Tessaron.Engine;

/// <summary>Asks players what may be done with their data, where the law wants it.</summary>
public interface IConsent
{
    /// <summary>Asks if it has to; whether adverts may be requested afterwards.</summary>
    Task<bool> AskIfRequired();

    Task<ConsentOptions> GetOptions();

    /// <summary>Lets the player change the answer.</summary>
    void ShowOptions();
}
