namespace Tessaron.Character;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The face of a hero in the frame of a rarity.</summary>
public class CharacterIconWithFrame : CharacterIcon
{
    [Field] Image frame;

    public SceneObject Obj => Object;

    public void SetFrame(Rarity rarity) => frame.Sprite = CharacterBehaviourManager.I.GetRarelyFrameImage(rarity);
}
