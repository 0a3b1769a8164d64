using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>Red dots for equipment that the player can forge, wear or improve.</summary>
public sealed class UITipsWeapon
{
    public const int CanStrengthen = 2;
    public const int CanMerge = 4;
    public const int CanRecast = 8;

    /// <summary>
    /// The improvements that are possible for each piece of equipment. The key is the id of the piece. The value contains a flag for each possible
    /// improvement: <see cref="CanStrengthen"/>, <see cref="CanMerge"/> or <see cref="CanRecast"/>.
    /// </summary>
    public Dictionary<long, int> WeaponTipsDic { get; } = [];

    /// <summary>Whether any piece of equipment can be improved.</summary>
    public bool WeaponListTips { get; private set; }

    /// <summary>Whether the forge shows a red dot.</summary>
    public bool WeaponForgeTips { get; private set; }

    private static LocalWeaponData Armoury => Player.WeaponData;

    /// <summary>Returns whether a hero has an empty slot for which the player owns an unused piece of equipment.</summary>
    public bool IsHeroCanWearWeapon(long uid)
    {
        for (var type = (WeaponPartType)0; (int)type < 4; type++)
        {
            if (WeaponWearTable.Instance.findByType(type) is { } place
                && Player.PlayerLevel >= place.Min
                && Armoury.GetWeaponByHeroAndType(uid, type) == null
                && Armoury.GetWeaponsByType(type).Exists(static weapon => weapon.HeroUid == 0))
            {
                return true;
            }
        }

        return false;
    }

    public void GetWeaponTipsData()
    {
        WeaponTipsDic.Clear();
        foreach (var weapon in Armoury.Weapons.Values)
        {
            WeaponTipsDic[weapon.Id] = (CheckWeaponStrong(weapon) ? CanStrengthen : 0)
                | (CheckWeaponMerge(weapon) ? CanMerge : 0)
                | (CheckWeaponUpdateAttr(weapon) ? CanRecast : 0);
        }
    }

    public bool GetWeaponMainUITips()
    {
        GetWeaponTipsData();
        WeaponListTips = WeaponTipsDic.Values.Any(static gains => gains > 0);
        WeaponForgeTips = CheckWeaponForge();
        return (WeaponListTips || WeaponForgeTips) && Player.FuncOpenData.GetFuncState(FunctionType.WEAPON) == FuncOpenState.OPENED;
    }

    /// <summary>
    /// Returns whether the forge shows a red dot. The dot means that the player can forge a piece of equipment. If the player has already opened the
    /// forge since the login, the dot only appears for equipment of the highest quality.
    /// </summary>
    public bool CheckWeaponForge()
    {
        var isSeen = Armoury.AlreadyShowWeaponForgePanel;
        return WeaponBasicTable.Instance.some(row =>
            (!isSeen || row.Quality == QualityType.ORANGE) && CanForge(FormulaForgeTable.Instance.find(formula => formula.ID == row.Forge)));
    }

    public bool CanForge(FormulaForgeData? formula) => formula != null
        && Has(formula.Material1, formula.Number1)
        && Has(formula.Material2, formula.Number2)
        && Has(formula.Material3, formula.Number3)
        && Player.NormalMoney >= formula.additional;

    public bool CheckWeaponStrong(WeaponItem weapon) =>
        weapon.BaseWeaponData is { } row
        && LocalWeaponData.NextStrengthening(row, weapon.Strengthen) is var (stones, coins, level)
        && OwnsStack(row.EnhanceStone, stones)
        && Player.NormalMoney >= coins
        && Player.PlayerLevel >= level;

    public bool CheckWeaponMerge(WeaponItem weapon)
    {
        if (weapon.BaseWeaponData is not { } row
            || Armoury.GetPieceToMerge(weapon) is not { } spent)
        {
            return false;
        }

        var stars = weapon.Star + spent.Star + 1;
        return stars <= LocalWeaponData.GetStarValueByQuality(row.Quality)
            && Player.NormalMoney >= (long)row.Synthesiscash * (spent.Star + 1)
            && Player.PlayerLevel >= LocalWeaponData.LevelToMerge(stars);
    }

    public bool CheckWeaponUpdateAttr(WeaponItem weapon) =>
        weapon.BaseWeaponData is { } row
        && WeaponQualityTable.Instance.findByQuality(row.Quality) is { } quality
        && OwnsStack(quality.RecastStone, row.Recastmaterial);

    private static bool Has(int item, int number) => (Player.GetPropByid(item)?.Number ?? 0) >= number;

    /// <summary>
    /// Returns whether the player has enough of an item. If the player has none, returns false, even if <paramref name="number"/> is 0.
    /// </summary>
    private static bool OwnsStack(int item, int number) => Player.GetPropByid(item)?.Number >= number;
}
