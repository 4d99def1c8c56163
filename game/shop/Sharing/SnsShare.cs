namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Lets the player tell friends, by whatever program he likes.</summary>
public sealed class SnsShare
{
    /// <param name="completed">Called when he did, and not when he thought better of it.</param>
    public async Task Share(string? shareText, PixelImage? shareImage, Action? completed)
    {
        if (!await Services.Sharing.Share(shareText, shareImage))
        {
            Log.Info("投稿がキャンセルされました。");
            return;
        }
        if (!Services.Sharing.IsSeen)
            Director.I.Dialog.OpenTipsDialog(Localization.GetText(LocalizeSheet.Common, shareImage == null ? "ShareCopied" : "ShareSaved", -1), Color.White);
        completed?.Invoke();
    }
}
