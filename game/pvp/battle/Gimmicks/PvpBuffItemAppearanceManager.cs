namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Item;

/// <summary>Throws a bun into the match from time to time.</summary>
public class PvpBuffItemAppearanceManager : GimmickObject
{
    public override GimmickType GimmickType => GimmickType.ItemAppearance;

    public void Initialize(Func<PvpBuffItemObject> generateItemObject, Reference<bool> isPlayBattle, BattleRandom random) { }

    public void AddPosition(Vector2 position) { }

    public void ClearPosition() { }

    public void AppearanceBuffItem(ItemKind itemKind, MemberType memberType, Vector2 firing) { }
}
