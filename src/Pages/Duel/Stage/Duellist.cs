using Hufu.Game.Core;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Duel;

/// <summary>The name and look of a fighter in a duel. The data comes from the table of heroes or from the table of enemies.</summary>
/// <param name="Class">Class id of the hero; 0 for a fighter from the table of enemies.</param>
public sealed record Duellist(int Class, int PaintId, string NameKey, string Horse, string Weapon, SexType Sex)
{
    /// <summary>Loads a player's hero. If the tables don't contain the id, a random hero is used.</summary>
    public static Duellist LoadFromHero(int id)
    {
        var hero = HeroHeroTable.Instance.findById(id) ?? HeroHeroTable.Instance.random();
        return LoadFromHeroClass(hero.Class) with { PaintId = hero.PaintID, NameKey = hero.Name1 };
    }

    public static Duellist LoadFromHeroClass(int id) => HeroHeroClassTable.Instance.findById(id) is { } row
        ? new(row.ID, row.PaintID, row.Name1, row.VsHorseName, row.VSArmName, row.Sex)
        : Nobody;

    public static Duellist LoadFromEnemy(int id) => EnemyEnemyTable.Instance.findById(id) is { } row
        ? new(0, row.PaintID, row.Name1, row.VsHorseName, row.VSArmName, row.Sex)
        : Nobody;

    public static Duellist LoadUserHero(VSBattlePlayer side) => side.UserId != 0 ? LoadFromHero((int)side.Id) : LoadFromHeroClass((int)side.Id);

    /// <summary>The name of the body model, which matches the portrait.</summary>
    public string Body => PaintPaintTable.Instance.findById(PaintId)?.PaintID ?? "";

    private static Duellist Nobody => new(0, 0, "", "", "", SexType.MALE);

    /// <summary>Returns the fighter's name. The long form has a second line with the player or country that the hero fights for.</summary>
    public string Name(VSBattlePlayer side, bool isLong)
    {
        var lord = LordOf(side);
        return Util._T(NameKey) + (isLong && lord.Length > 0 ? $"\n({lord})" : "");
    }

    private static string LordOf(VSBattlePlayer side)
    {
        if (side.UserName.Length > 0)
            return Util.GetNickName(side.UserName);
        var isKnown = ForceForceTable.Instance.find(row => row.ID == side.Force) != null;
        return isKnown ? Util.sGetForceName(side.Force, withColor: false) : "";
    }
}
