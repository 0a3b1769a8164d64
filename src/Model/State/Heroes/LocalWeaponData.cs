using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>The player's equipment: weapons, ornaments, armour and horses.</summary>
public sealed class LocalWeaponData
{
    /// <summary>Raised when a piece of equipment was added, changed or removed. The list contains only the id of this piece.</summary>
    public Notice<List<long>> OnUpdateAllWeapons { get; } = new();

    /// <summary>The equipment by id, in the order in which the player got it.</summary>
    public OrderedDictionary<long, WeaponItem> Weapons { get; } = [];

    /// <summary>Whether the player has opened the forge since the last login.</summary>
    public bool AlreadyShowWeaponForgePanel { get; set; }

    internal void Listen()
    {
        Pushes.Take(MessageId.EquipAdd, OnWeaponAdded);
        Pushes.Take(MessageId.EquipDel, OnWeaponRemoved);
    }

    public void SetData(IEnumerable<EquipData> records)
    {
        Weapons.Clear();
        foreach (var record in records)
            Weapons[(long)record.Id] = new WeaponItem(record);
        EffectData.Instance.UpdateGodSoldierBuffData();
    }

    public void UpdateWeapon(EquipData record)
    {
        Weapons[(long)record.Id] = new WeaponItem(record);
        Tell((long)record.Id);
    }

    /// <summary>Removes a piece of equipment. Always raises <see cref="OnUpdateAllWeapons"/>, even if there was nothing to remove.</summary>
    public void RemoevWeapon(long id)
    {
        Weapons.Remove(id);
        Tell(id);
    }

    public WeaponItem? GetWeaponByUid(long id) => Weapons.GetValueOrDefault(id);

    public WeaponItem? GetWeaponByHeroAndType(long heroUid, WeaponPartType type) =>
        Weapons.Values.FirstOrDefault(weapon => weapon.HeroUid == heroUid && weapon.BaseWeaponData?.Type1 == type);

    public List<WeaponItem> GetWeaponsByType(WeaponPartType type) =>
        [.. Weapons.Values.Where(weapon => weapon.BaseWeaponData?.Type1 == type)];

    public List<WeaponItem> GetWeaponsByType(WeaponPartType type, WeaponType kind) =>
        [.. Weapons.Values.Where(weapon => weapon.BaseWeaponData is { } row && row.Type1 == type && row.Type2 == kind)];

    /// <summary>Returns the player's other copies of a piece of equipment.</summary>
    public List<WeaponItem> GetEquipWeaponNumber(WeaponItem weapon) =>
        [.. Weapons.Values.Where(other => other.Id != weapon.Id && other.EquipId == weapon.EquipId)];

    /// <summary>
    /// Returns the piece of equipment that is destroyed when the player improves <paramref name="weapon"/> by merging. Of all pieces of the same kind
    /// that no hero wears, this is the one with the fewest stars.
    /// </summary>
    public WeaponItem? GetPieceToMerge(WeaponItem weapon) =>
        GetEquipWeaponNumber(weapon).Where(static other => other.HeroUid == 0).MinBy(static other => (other.Star, other.Strengthen));

    /// <summary>Returns the equipment that a hero is wearing.</summary>
    public IEnumerable<WeaponItem> GetWeaponsByHero(long uid) => Weapons.Values.Where(weapon => weapon.HeroUid == uid);

    /// <summary>Adds up the effects of several pieces of equipment. The main effects come first in the list.</summary>
    public static List<CommonEffect> GetEffects(IReadOnlyCollection<WeaponItem> weapons)
    {
        var sums = new List<CommonEffect>();
        var others = weapons.SelectMany(static weapon => weapon.Effects.Select(static other => other.Eff).Prepend(weapon.SEffect));
        foreach (var effect in weapons.Select(static weapon => weapon.FEffect).Concat(others).OfType<CommonEffect>())
        {
            if (sums.Find(sum => sum.Eid == effect.Eid) is { } known)
            {
                known.Valueadd += effect.Valueadd;
                known.Valuemult += effect.Valuemult;
            }
            else
            {
                sums.Add(effect.Clone());
            }
        }

        return sums;
    }

    /// <summary>Returns the maximum strengthening level for equipment of this quality.</summary>
    public static int GetStrongValueByQuality(QualityType quality) => WeaponQualityTable.Instance.findByQuality(quality)?.StrengthenMax ?? 0;

    /// <summary>Returns the maximum number of stars for equipment of this quality.</summary>
    public static int GetStarValueByQuality(QualityType quality) => WeaponQualityTable.Instance.findByQuality(quality)?.StarMax ?? 0;

    /// <summary>Returns what the next strengthening level costs, and which level the player needs for it. Null if the maximum is reached.</summary>
    public static (int Stones, int Coins, int Level)? NextStrengthening(WeaponBasicData kind, int strengthen)
    {
        var next = strengthen + 1;
        if (next > GetStrongValueByQuality(kind.Quality) || FormulaEconsumeTable.Instance.find(row => row.ID == next) is not { } cost)
            return null;
        var (stones, coins) = kind.Quality switch
        {
            QualityType.GREEN => (cost.Green, cost.Ccopper),
            QualityType.BLUE => (cost.Blue, cost.Bcopper),
            QualityType.VIOLET => (cost.Violet, cost.Vcopper),
            _ => (cost.Orange, cost.Ocopper),
        };
        return (stones, coins, WeaponEnhanceTable.Instance.filter(row => row.strengthen == next).LastOrDefault()?.PlayerLevel ?? 0);
    }

    /// <summary>
    /// Returns the player level that is needed to merge two pieces of equipment. The level depends on how many stars the merged piece will have. If
    /// the design tables contain no level for that number of stars, returns 100.
    /// </summary>
    /// <param name="stars">Number of stars that the merged piece will have.</param>
    public static int LevelToMerge(int stars) => WeaponSynthesisTable.Instance.filter(row => row.Star == stars).LastOrDefault()?.PlayerLevel ?? 100;

    /// <summary>Returns the sizes of the two main effects that a piece of equipment has when it is new.</summary>
    public static void GetForgeValue(int weaponId, out float fValue, out float sValue) =>
        (fValue, sValue) = WeaponBasicTable.Instance.findById(weaponId) is { } weapon ? ValuesOf(weapon, strengthen: 0, star: 0) : (0, 0);

    /// <summary>Calculates the sizes of the two main effects of a piece of equipment.</summary>
    /// <param name="strengthen">The strengthening level; 0 for new equipment.</param>
    /// <param name="star">Number of stars; 0 for new equipment.</param>
    public static (float Main, float Second) ValuesOf(WeaponBasicData weapon, int strengthen, int star)
    {
        var x = new WeaponFunExpressionData
        {
            svalue = weapon.Svalue,
            qualityvalue = weapon.Qualityvalue,
            strengthen = strengthen + 1,
            talent = weapon.Talent,
            dvalue = weapon.Dvalue,
            star = star,
        };
        var main = FormulaSynthesisTable.Instance.findByAttribute(weapon.Subject);
        var second = FormulaSynthesisTable.Instance.findByAttribute(weapon.Dimensions);
        var tempered = FormulaEnhanceTable.Instance.findById(weapon.Enhance)?.Formula(x) ?? 0;
        return (tempered + (main?.Formulatype1(x) ?? 0) + (star > 0 ? main?.Formulatype2(x) ?? 0 : 0),
            (second?.Formulatype1(x) ?? 0) + (star > 0 ? second?.Formulatype3(x) ?? 0 : 0));
    }

    private void OnWeaponAdded(NetMessage message)
    {
        if (Util.BodyOf<EquipAdd>(message)?.Equip is { } record)
            UpdateWeapon(record);
    }

    private void OnWeaponRemoved(NetMessage message)
    {
        if (Util.BodyOf<EquipDel>(message) is { } reply)
            RemoevWeapon((long)reply.Equipid);
    }

    private void Tell(long id)
    {
        EffectData.Instance.UpdateGodSoldierBuffData();
        OnUpdateAllWeapons.Raise([id]);
    }
}
