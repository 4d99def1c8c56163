namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A spike that one's own side may step on.</summary>
public sealed class PvpCaltropObject : CaltropObject, IPvpAiRecognitionObject, IPvpWatched
{
    /// <summary>Of the watched side, and of the other one.</summary>
    public Sprite playerCaltropSprite, matchPlayerCaltropSprite;

    [Derived] public WatchPlayerType WatchPlayerType { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        spriteRenderer.Sprite = this.IsWatched() ? playerCaltropSprite : matchPlayerCaltropSprite;
    }
}
