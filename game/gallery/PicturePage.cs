namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Shows all pictures of a folder with their names, none larger than its cell.</summary>
public sealed class PicturePage : Component
{
    public string Folder = "ui";

    /// <summary>Only pictures whose names begin so; or, after a "!", only those that don't.</summary>
    public string Beginning = "";

    public RecyclingList List;

    protected override void OnStarted()
    {
        string[] names = [.. Directory.EnumerateFiles(Content.PathOf(Folder), "*.svg").Select(file => Path.GetFileNameWithoutExtension(file)).Where(IsWanted).Order(StringComparer.Ordinal)];
        List.Fill(names.Length, (cell, index) => Show(cell.Object, names[index]));
    }

    bool IsWanted(string name) => Beginning.StartsWith('!') ? !name.StartsWith(Beginning[1..]) : name.StartsWith(Beginning);

    void Show(SceneObject cell, string name)
    {
        cell.GetBelow<Label>()!.Text = Beginning.StartsWith('!') ? name : name[Beginning.Length..];
        var picture = cell.Find("Room/Picture")!.Get<Image>()!;
        picture.Piece = $"{Folder}/{name}";
        var (size, room) = (picture.NativeSize, picture.Rect.Parent!.Size);
        float scale = MathF.Min(1, MathF.Min(room.X / size.X, room.Y / size.Y));
        picture.Rect.Size = new Vector2(size.X, size.Y) * scale;
    }
}
