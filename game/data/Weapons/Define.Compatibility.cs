namespace Tessaron.Define;

public static partial class Define
{
    /// <summary>1 where the own attribute beats the other, −1 where it is beaten. Light and dark beat each other.</summary>
    public static int GetCompatibility(Attribute own, Attribute opponent) =>
        Beats(own, opponent) ? 1 : Beats(opponent, own) ? -1 : 0;

    static bool Beats(Attribute winner, Attribute loser) => (winner, loser) is
        (Attribute.Fire, Attribute.Tree) or (Attribute.Tree, Attribute.Water) or (Attribute.Water, Attribute.Fire)
        or (Attribute.Light, Attribute.Dark) or (Attribute.Dark, Attribute.Light);
}
