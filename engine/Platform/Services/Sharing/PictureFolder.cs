namespace Tessaron.Engine;

/// <summary>Saves the picture among the player's own and copies the text, ready to be sent by any program.</summary>
sealed class PictureFolder : ISharing
{
    public bool IsSeen => false;

    public async Task<bool> Share(string? text, PixelImage? picture)
    {
        if (text != null)
            GameLoop.Host.Clipboard = text;
        // Where there is no window there is nothing on the picture.
        if (picture is not { Width: > 0 })
            return await Services.Later(true);
        string file = Path.Combine(GameLoop.Host.PicturesFolder, $"{Time.Date:yyyy-MM-dd HH-mm-ss}.png");
        try
        {
            await Background.Run(() =>
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.WriteAllBytes(file, picture.EncodePng());
            });
            Log.Info($"The picture is saved as {file}.");
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The picture can't be saved: {fault.Message}");
            return false;
        }
    }
}
