namespace com.qorv.Ads;

using Tessaron.Engine;

/// <summary>What players allow to be done with their data.</summary>
public static class GdprUtility
{
    /// <summary>Asks where the law wants it; whether adverts may be requested afterwards.</summary>
    public static Task<bool> LoadAndShowConsentFormIfRequired() => Services.Consent.AskIfRequired();

    /// <summary>Whether the settings must offer a way to change one's mind.</summary>
    public static Task<ConsentOptions> GetStatusAsync() => Services.Consent.GetOptions();

    public static void ShowPrivacyOptionsForm() => Services.Consent.ShowOptions();
}
