using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Heroes;

/// <summary>Answers about weapons, armour and horses, and who wears them.</summary>
internal static class WeaponAnswers
{
    /// <summary>Puts a piece on; what the hero wore in its place comes off. A hero who wears it already takes it off.</summary>
    [Answers(MessageId.EquipWearReq)]
    public static EquipWearAck Wear(Player player, EquipWearReq request)
    {
        var weapon = player.Get<Armoury>().Weapons.Find(request.EquipUid) ?? throw new Refusal(ErrorCode.NoThisItem);
        var hero = HeroAnswers.Own(player, request.HeroUid).Udid;
        var part = Row(player, weapon.Equipid).Type1;
        var changed = player.Get<Armoury>().Weapons.Where(other => other.Herouid == hero && other != weapon && Row(player, other.Equipid).Type1 == part).Append(weapon).ToArray();
        var isWorn = weapon.Herouid == hero;
        foreach (var piece in changed)
            piece.Herouid = 0;
        weapon.Herouid = isWorn ? 0 : hero;
        return new EquipWearAck { Equips = { changed } };
    }

    /// <summary>Forges a piece: weapons and ornaments strike harder, armour and horses keep soldiers alive.</summary>
    public static EquipData Forge(Player player, uint weapon)
    {
        var row = Row(player, weapon);
        var figures = new WeaponFunExpressionData { talent = row.Talent, qualityvalue = row.Qualityvalue, svalue = row.Svalue, dvalue = row.Dvalue, strengthen = 1 };
        var isArm = row.Type1 is WeaponPartType.WEAPON or WeaponPartType.ORNAMENT;
        return player.Get<Armoury>().Weapons.Add(new EquipData
        {
            Id = player.Realm.NextId(),
            Equipid = weapon,
            Star = 1,
            Feff = Effect(isArm ? COEffectType.ATT : COEffectType.BLOOD, row.Subject),
            Seff = Effect(COEffectType.STRENGTH, row.Dimensions),
        });

        CommonEffect Effect(COEffectType type, int attribute) => new()
        {
            Eid = (uint)(player.Realm.Tables.Get<EffectEffectTable>().find(effect => effect.EffectType == type)?.ID ?? 0),
            Valueadd = player.Realm.Tables.Get<FormulaSynthesisTable>().find(formula => formula.Attribute == attribute)?.Formulatype1(figures) ?? 0,
        };
    }

    private static WeaponBasicData Row(Player player, uint weapon) =>
        WeaponBasicTableCustom.findById(player.Realm.Tables.Get<WeaponBasicTable>(), (int)weapon) ?? throw new Refusal(ErrorCode.NoThisItem);
}
