namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Somebody whom the game plays until more people come.</summary>
/// <param name="Profile">Shows the power of all that he would own, as those of players do.</param>
/// <param name="Knacks">Which of his hero's great moves he has learnt.</param>
sealed record Neighbour(string Id, string Name, string Comment, LocalizeType Language, PvpDummyUserData Profile, List<bool> Knacks)
{
    /// <summary>By which the game knows that there is nobody behind the deck.</summary>
    const int DeckVersion = -1;

    /// <summary>Of what he fights with.</summary>
    public int BasketPower { get; set; }

    public List<DeckWeaponSlot> Weapons =>
        [.. Profile.HaveWeaponList.Select((weapon, place) => new DeckWeaponSlot { SlotIndex = place, WeaponId = weapon.Id, WeaponLevel = weapon.Level, LimitBreak = weapon.LimitBreak })];

    public List<DeckPotentialBoostSlot> Potentials =>
    [
        new((int)PotentialBoostType.LifeUp, Profile.PotentialHitPoint),
        new((int)PotentialBoostType.AttackUp, Profile.PotentialUniqueAttack),
        new((int)PotentialBoostType.WeaponAttackUp, Profile.PotentialWeaponAttack),
        new((int)PotentialBoostType.LuckUp, Profile.PotentialLuck),
        new((int)PotentialBoostType.RecoveryAmountUp, Profile.PotentialRecovery),
        new((int)PotentialBoostType.AttackRangeUp, Profile.PotentialAttackRange),
        new((int)PotentialBoostType.AvoidanceUp, Profile.PotentialAvoidance),
    ];

    public PvpDeckData Deck => field ??= new()
    {
        DeckVersion = DeckVersion,
        DeckCharacterData = new()
        {
            Id = Profile.CharacterId,
            Level = Profile.CharacterLevel,
            OverLimitCount = Profile.CharacterLimitBraek,
            OpenMagicSkills = [.. Profile.CharacterOpenSkillList.Select(open => open > 0)],
            OpenTechnicalAttacks = Knacks,
            UpCountAttack = Profile.AttackSeedCount,
            UpCountHp = Profile.HitPointSeedCount,
            UpCountLuck = Profile.LuckSeedCount,
        },
        WeaponSlots = Weapons,
        PotentialBoostSlots = Potentials,
    };
}
