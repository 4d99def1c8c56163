namespace Tessaron.Battle.Stage;

using System.Globalization;
using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// Shows the picture that the world of the floor has in place of a usual one: beside a renderer with "field/thorns" it takes
/// "field/thorns-0003" in a world with the third set of chips, if there is such a file.
/// </summary>
public sealed class WorldLook : Component
{
    /// <summary>The usual picture, or the usual figure as in "figures/field-pad".</summary>
    public string Picture = "";

    /// <summary>Null when the shown world has no picture of its own.</summary>
    public static string? FindKey(string picture)
    {
        string key = string.Create(CultureInfo.InvariantCulture, $"{picture}-{BattleUtility.I.Stage.PictureNumber:0000}");
        return Assets.Exists(key) ? key : null;
    }

    protected override void OnStarted()
    {
        if (FindKey(Picture) is { } key)
            StartRoutine(Load(key));
    }

    IEnumerator<Wait> Load(string key)
    {
        var loading = Assets.Load(key);
        yield return Wait.For(loading);
        if (loading.Result is Texture texture)
            Get<SpriteRenderer>()!.Sprite = new(texture, new Vector2(0.5f));
        else if (loading.Result is FigureData data && Get<Figure>() is { } figure)
        {
            figure.Data = data;
            figure.Player.Set(figure.Motion, figure.IsLoop);
        }
    }
}
