using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.LocalServer.Weapons;

/// <summary>A kind of weapon, armour or saddle, with its rules from the design tables.</summary>
internal sealed record WeaponKind(WeaponBasicData Row, WeaponQualityData Limits, Realm Realm)
{
    public static WeaponKind Of(Player player, uint kind)
    {
        var tables = player.Realm.Tables;
        var row = WeaponBasicTableCustom.findById(tables.Get<WeaponBasicTable>(), (int)kind) ?? throw new Refusal(ErrorCode.NoThisWeapon);
        return new WeaponKind(row, tables.Get<WeaponQualityTable>().find(limits => limits.Quality == row.Quality) ?? new WeaponQualityData(), player.Realm);
    }

    /// <param name="chance">Source of randomness for the random properties of the new equipment.</param>
    public EquipData Make(Random chance)
    {
        var piece = new EquipData { Id = Realm.NextId(), Equipid = (uint)Row.ID };
        for (var place = 1; place <= Row.Random; place++)
            piece.Teffs.Add(Draw(place, recasts: 0, chance));
        Reckon(piece);
        return piece;
    }

    /// <summary>
    /// Sets the two effects that the equipment always has, in addition to its random ones. Their strength depends on the level and the stars of the
    /// equipment.
    /// </summary>
    public void Reckon(EquipData piece)
    {
        // New equipment is stored with level 0, but the formulas expect 1 for it.
        var figures = new WeaponFunExpressionData
        {
            talent = Row.Talent,
            qualityvalue = Row.Qualityvalue,
            svalue = Row.Svalue,
            dvalue = Row.Dvalue,
            strengthen = (int)piece.Strengthen + 1,
            star = (int)piece.Star,
        };
        var tempered = Realm.Tables.Get<FormulaEnhanceTable>().find(formula => formula.ID == Row.Enhance)?.Formula(figures) ?? 0;
        var main = FormulaOf(Row.Subject);
        var second = FormulaOf(Row.Dimensions);
        piece.Feff = new CommonEffect { Eid = (uint)Row.Subject, Valueadd = tempered + main.Formulatype1(figures) + main.Formulatype2(figures) };
        piece.Seff = new CommonEffect { Eid = (uint)Row.Dimensions, Valueadd = second.Formulatype1(figures) + second.Formulatype3(figures) };
    }

    /// <summary>
    /// Draws a random property for a piece of equipment. The odds depend on <paramref name="recasts"/>: how many times the player has already asked
    /// for new properties for this piece.
    /// </summary>
    public EquipEffect Draw(int place, uint recasts, Random chance)
    {
        var hand = Realm.Tables.Get<FormulaRandomTable>().find(row => row.Section is [var from, var to] && recasts >= from && recasts <= to)
            ?? throw new InvalidOperationException($"No row of the odds is for {recasts} recasts.");
        var color = Pick([hand.Wpercent, hand.Gpercent, hand.Bpercent, hand.Vpercent, hand.Opercent], chance);
        var properties = Realm.Tables.Get<FormulaRecastTable>();
        var drawn = properties.row(chance.Next(properties.NumRows));
        float[] percents = [.. new[] { drawn.Wpsection, drawn.Gpsection, drawn.Bpsection, drawn.Vpsection, drawn.Opsection }[color]];
        float[] amounts = [.. new[] { drawn.Wfsection, drawn.Gfsection, drawn.Bfsection, drawn.Vfsection, drawn.Ofsection }[color]];
        return new EquipEffect
        {
            Idx = place,
            Color = color,
            Eff = new CommonEffect { Eid = (uint)drawn.Attribute, Valuemult = MathF.Round(Value(percents), 3), Valueadd = MathF.Round(Value(amounts)) },
        };

        float Value(float[] section) => section is [var least, var most]
            ? drawn.Recastformula(new WeaponFunExpressionData { section = float.Lerp(least, most, chance.NextSingle()), qualityvalue = Row.Qualityvalue, talent = Row.Talent })
            : 0;
    }

    private static int Pick(int[] odds, Random chance)
    {
        var drawn = chance.Next(odds.Sum());
        var place = 0;
        while (drawn >= odds[place])
            drawn -= odds[place++];
        return place;
    }

    private FormulaSynthesisData FormulaOf(int attribute) =>
        Realm.Tables.Get<FormulaSynthesisTable>().find(formula => formula.Attribute == attribute) ?? new FormulaSynthesisData();
}
