namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Lets the player tell friends, by whatever program he likes.</summary>
public sealed class SnsShare
{
    /// <param name="completed">Called when he did, and not when he thought better of it.</param>
    public async Task Share(string? shareText, PixelImage? shareImage, Action? completed)
    {
        bool isShared = await Services.Sharing.Share(shareText, shareImage);
        if (!Services.Sharing.IsSeen)
            Tell(!isShared ? "ShareUnsaved" : shareImage == null ? "ShareCopied" : "ShareSaved");
        if (isShared)
            completed?.Invoke();
        else
            Log.Info("投稿がキャンセルされました。");
    }

    static void Tell(string key) => Director.I.Dialog.OpenTipsDialog(Localization.GetText(LocalizeSheet.Common, key, -1), Color.White);
}
