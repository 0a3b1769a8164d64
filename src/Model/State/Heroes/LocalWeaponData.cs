using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>All weapons, ornaments, armour and horses that the player owns.</summary>
public sealed class LocalWeaponData
{
    /// <summary>Tells the piece that was added, changed or taken away.</summary>
    public Notice<List<long>> OnUpdateAllWeapons { get; } = new();

    /// <summary>In the order in which the pieces first came.</summary>
    public OrderedDictionary<long, WeaponItem> Weapons { get; } = [];

    /// <summary>The player has looked at the forge.</summary>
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

    /// <summary>Takes a piece away. Those who wait for it are told even when it was gone already.</summary>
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

    /// <summary>The other pieces of the same kind, which can be used up for this one.</summary>
    public List<WeaponItem> GetEquipWeaponNumber(WeaponItem weapon) =>
        [.. Weapons.Values.Where(other => other.Id != weapon.Id && other.EquipId == weapon.EquipId)];

    /// <summary>The piece that merging uses up: the least worked one that nobody wears.</summary>
    public WeaponItem? GetPieceToMerge(WeaponItem weapon) =>
        GetEquipWeaponNumber(weapon).Where(static other => other.HeroUid == 0).MinBy(static other => (other.Star, other.Strengthen));

    /// <summary>What a hero wears.</summary>
    public IEnumerable<WeaponItem> GetWeaponsByHero(long uid) => Weapons.Values.Where(weapon => weapon.HeroUid == uid);

    /// <summary>The sum of all that some pieces give, the basic effects first.</summary>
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

    /// <summary>How far pieces of a quality can be strengthened.</summary>
    public static int GetStrongValueByQuality(QualityType quality) => WeaponQualityTable.Instance.findByQuality(quality)?.StrengthenMax ?? 0;

    /// <summary>How many stars pieces of a quality can have.</summary>
    public static int GetStarValueByQuality(QualityType quality) => WeaponQualityTable.Instance.findByQuality(quality)?.StarMax ?? 0;

    /// <summary>What it takes to strengthen a piece once more, with the player's level; null for one that is at its last level.</summary>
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

    /// <summary>The player's level from which pieces can be merged to so many stars; 100 where no row names one.</summary>
    public static int LevelToMerge(int stars) => WeaponSynthesisTable.Instance.filter(row => row.Star == stars).LastOrDefault()?.PlayerLevel ?? 100;

    /// <summary>The two main values of a newly forged piece.</summary>
    public static void GetForgeValue(int weaponId, out float fValue, out float sValue) =>
        (fValue, sValue) = WeaponBasicTable.Instance.findById(weaponId) is { } weapon ? ValuesOf(weapon, strengthen: 0, star: 0) : (0, 0);

    /// <summary>The two main values of a piece that was strengthened so often and has so many stars. A new piece counts as the first level.</summary>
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
