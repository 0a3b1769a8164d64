using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Heroes;

/// <summary>Trains the five attributes of a hero, each with a manual of its own.</summary>
internal static class Training
{
    private const int FirstManual = 201;

    /// <summary>In the order of the manuals' numbers.</summary>
    private static readonly (Func<HeroInfo, HeroAttr> Of, Func<HeroPropertyLevelUpData, int> Need)[] attributes =
    [
        (static hero => hero.ExtraStrength ??= new(), static row => row.StrengthExp),
        (static hero => hero.ExtraLeadership ??= new(), static row => row.LeadershipExp),
        (static hero => hero.ExtraWisdom ??= new(), static row => row.WisdomExp),
        (static hero => hero.ExtraCharm ??= new(), static row => row.CharmExp),
        (static hero => hero.ExtraLuck ??= new(), static row => row.LuckExp),
    ];

    /// <summary>What a level leaves over counts for the next; at the top it is lost.</summary>
    [Uses(ItemType.ITEM_PROPERTY_BOOK)]
    public static void Study(Player player, HeroItemUse manuals)
    {
        var kind = manuals.Row.ID - FirstManual;
        Refusal.Unless(kind >= 0 && kind < attributes.Length, ErrorCode.ItemTypeError);
        var attribute = attributes[kind].Of(manuals.Hero);
        var levels = player.Realm.Tables.Get<HeroPropertyLevelUpTable>();
        Refusal.Unless(Need() != null, ErrorCode.ExceedUpperLimit);
        attribute.Exp += (uint)manuals.Row.ExtraValue * manuals.Number;
        for (; Need() is { } need && attribute.Exp >= need; attribute.Lv++)
            attribute.Exp -= need;
        if (Need() == null)
            attribute.Exp = 0;

        uint? Need() => levels.findByLevel((int)attribute.Lv + 1) is { } next ? (uint)attributes[kind].Need(next) : null;
    }
}
