namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>The plant of a potential in its pot: the higher its level, the larger it is.</summary>
public sealed class PotentialPot : Component
{
    const string Growth = "Grow";

    [Field] Image plant, clay, icon;

    /// <summary>From the sleeping one to the one that can't grow any more.</summary>
    [Field] List<Sprite> plants;

    /// <summary>The pot while it sleeps, and once it is awake.</summary>
    [Field] string sleepingClay, clayPiece = "";

    /// <summary>Seen only while it is awake, or only while it sleeps.</summary>
    [Field] SceneObject awakeSign, sleepingSign;

    [Field] Animator animator;

    int size;

    /// <summary>Where the plant ends, in the world.</summary>
    public SceneObject Crown => plant.Object;

    public void Show(int level, int maxLevel, bool isAwake)
    {
        int largest = plants.Count - 1;
        Show(!isAwake ? 0 : level >= maxLevel ? largest : 1 + level * (largest - 1) / maxLevel);
    }

    /// <summary>Shows the same plant as another one.</summary>
    public void Show(PotentialPot other)
    {
        (clayPiece, icon.Piece) = (other.clayPiece, other.icon.Piece);
        Show(other.size);
    }

    /// <summary>It shoots up.</summary>
    public void Grow() => animator.Play(Growth);

    void Show(int size)
    {
        this.size = size;
        plant.Sprite = plants[size];
        clay.Piece = size > 0 ? clayPiece : sleepingClay;
        awakeSign.IsActiveSelf = size > 0;
        sleepingSign.IsActiveSelf = size == 0;
    }
}
