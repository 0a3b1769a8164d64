using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Weapons;

/// <summary>Answers requests to forge, improve and wear weapons, armour and saddles.</summary>
internal static class WeaponAnswers
{
    [Answers(MessageId.EquipForgeReq)]
    public static EquipForgeAck Forge(Player player, EquipForgeReq request)
    {
        var kind = WeaponKind.Of(player, request.Equipid);
        var recipe = player.Realm.Tables.Get<FormulaForgeTable>().find(row => row.ID == kind.Row.Forge) ?? throw new Refusal(ErrorCode.WeaponForgeCfgErr);
        Refusal.Unless(player.Record.Level >= kind.Limits.LimitLv, ErrorCode.FunctionNotOpen);
        foreach (var (material, number) in new[] { (recipe.Material1, recipe.Number1), (recipe.Material2, recipe.Number2), (recipe.Material3, recipe.Number3) })
            Spend(player, material, number, ErrorCode.WeaponForgeItemNotEnough);
        player.Pay(CurrencyType.COIN, (uint)recipe.additional);
        var piece = player.Get<Armoury>().Weapons.Add(kind.Make(player.Realm.Chance));
        player.Did(GoalType.EQUIP_FORGE);
        if (kind.Row.Quality >= QualityType.GREEN)
            player.Did(GoalType.MAKE_WEAPON_GREEN + (kind.Row.Quality - QualityType.GREEN));
        return new EquipForgeAck { Equipuid = piece.Id };
    }

    /// <summary>Raises a piece of equipment by the requested number of levels. Refuses if the player can't pay for all of them.</summary>
    [Answers(MessageId.EquipStrengthenReq)]
    public static EquipData Strengthen(Player player, EquipStrengthenReq request)
    {
        var piece = player.Get<Armoury>().Own(request.Id);
        var kind = WeaponKind.Of(player, piece.Equipid);
        for (var i = 0; i < Math.Max(1, request.Num); i++)
            Temper(player, kind, piece);
        kind.Reckon(piece);
        return Tell(player, piece);
    }

    /// <summary>
    /// Combines two pieces of equipment of the same kind. The first piece gets all stars of the second piece, and one more star. The second piece is
    /// lost.
    /// </summary>
    [Answers(MessageId.EquipMergeReq)]
    public static EquipMergeAck Merge(Player player, EquipMergeReq request)
    {
        var armoury = player.Get<Armoury>();
        var piece = armoury.Own(request.Id);
        var spent = armoury.Own(request.Id1);
        var kind = WeaponKind.Of(player, piece.Equipid);
        var stars = piece.Star + spent.Star + 1;
        Refusal.Unless(piece != spent && piece.Equipid == spent.Equipid, ErrorCode.WeaponSelectErr);
        Refusal.Unless(spent.Herouid == 0, ErrorCode.WeaponEquipWear);
        Refusal.Unless(stars <= kind.Limits.StarMax, ErrorCode.WeaponOverMaxStar);
        var level = player.Realm.Tables.Get<WeaponSynthesisTable>().filter(row => row.Star == stars).LastOrDefault()?.PlayerLevel;
        Refusal.Unless(player.Record.Level >= level, ErrorCode.WeaponStarLvNotOpen);
        player.Pay(CurrencyType.COIN, (uint)kind.Row.Synthesiscash * (spent.Star + 1));
        armoury.Weapons.Remove(spent.Id);
        piece.Star = stars;
        kind.Reckon(piece);
        return new EquipMergeAck { Data = Tell(player, piece), Id1 = spent.Id };
    }

    /// <summary>
    /// Chooses random replacements for one or all properties of a piece of equipment. If the request says so, locked properties are left out. The
    /// replacements have no effect until the player accepts them.
    /// </summary>
    [Answers(MessageId.EquipResetEffReq)]
    public static EquipData Recast(Player player, EquipResetEffReq request)
    {
        var piece = player.Get<Armoury>().Own(request.Id);
        var kind = WeaponKind.Of(player, piece.Equipid);
        var places = piece.Teffs.Select(property => property.Idx).Where(place => request.Idx == 0 || place == request.Idx).ToList();
        var kept = request.Islock ? places.RemoveAll(piece.Locks.Contains) : 0;
        Refusal.Unless(places.Count > 0, ErrorCode.WeaponRandomMax);
        Spend(player, kind.Limits.RecastStone, kind.Row.Recastmaterial, ErrorCode.WeaponStrengThenItemNotEnough);
        player.Pay(CurrencyType.COIN, (uint)(kind.Row.Recastgold * kept));
        piece.Preeffs.Clear();
        piece.Preeffs.Add(places.Select(place => kind.Draw(place, piece.Recaset, player.Realm.Chance)));
        piece.Recaset++;
        player.Did(GoalType.EQUIP_RESET);
        return piece;
    }

    /// <summary>Replaces the old properties with the newly drawn ones if the player accepts them. Otherwise discards the new ones.</summary>
    [Answers(MessageId.EquipResetEffSelectReq)]
    public static EquipData Choose(Player player, EquipResetEffSelectReq request)
    {
        var piece = player.Get<Armoury>().Own(request.Id);
        Refusal.Unless(piece.Preeffs.Count > 0, ErrorCode.WeaponSelectErr);
        for (var i = 0; i < piece.Teffs.Count && request.Issave; i++)
            piece.Teffs[i] = piece.Preeffs.FirstOrDefault(drawn => drawn.Idx == piece.Teffs[i].Idx) ?? piece.Teffs[i];
        piece.Preeffs.Clear();
        return Tell(player, piece);
    }

    [Answers(MessageId.EquipLockEff)]
    public static EquipLockEff Lock(Player player, EquipLockEff request)
    {
        var piece = player.Get<Armoury>().Own(request.EquipUid);
        Refusal.Unless(piece.Teffs.Any(property => property.Idx == request.Idx), ErrorCode.WeaponSelectErr);
        piece.Locks.Remove(request.Idx);
        if (request.Flag != 0)
            piece.Locks.Add(request.Idx);
        return request;
    }

    /// <summary>
    /// Gives a piece of equipment to a hero. If the hero already wears another piece in the same slot, that piece is taken off. If the request names
    /// no hero, the requested piece is taken off the hero who wears it.
    /// </summary>
    [Answers(MessageId.EquipWearReq)]
    public static EquipWearAck Wear(Player player, EquipWearReq request)
    {
        var armoury = player.Get<Armoury>();
        var piece = armoury.Own(request.EquipUid);
        if (request.HeroUid == 0)
        {
            piece.Herouid = 0;
            player.Report(new HeroGrown());
            return new EquipWearAck { Equips = { piece } };
        }

        var hero = HeroAnswers.Own(player, request.HeroUid).Udid;
        var part = PartOf(piece);
        var place = player.Realm.Tables.Get<WeaponWearTable>().find(row => row.Type == part);
        Refusal.Unless(player.Record.Level >= place?.Min, ErrorCode.WeaponSlotNotOpen);
        var changed = armoury.Weapons.Where(other => other != piece && other.Herouid == hero && PartOf(other) == part).ToList();
        changed.ForEach(static other => other.Herouid = 0);
        piece.Herouid = hero;
        return new EquipWearAck { Equips = { changed.Append(Tell(player, piece)) } };

        WeaponPartType PartOf(EquipData worn) => WeaponKind.Of(player, worn.Equipid).Row.Type1;
    }

    /// <summary>
    /// Reports a change in the strength of the hero who wears this piece of equipment. Does nothing if no hero wears the piece. Call this method
    /// after the piece has changed or was given to a hero.
    /// </summary>
    /// <returns>The same piece.</returns>
    private static EquipData Tell(Player player, EquipData piece)
    {
        if (piece.Herouid != 0)
            player.Report(new HeroGrown());
        return piece;
    }

    private static void Temper(Player player, WeaponKind kind, EquipData piece)
    {
        var tables = player.Realm.Tables;
        var next = (int)piece.Strengthen + 1;
        var cost = tables.Get<FormulaEconsumeTable>().find(row => row.ID == next);
        Refusal.Unless(cost != null && next <= kind.Limits.StrengthenMax, ErrorCode.WeaponStrengThenMax);
        var level = tables.Get<WeaponEnhanceTable>().filter(row => row.strengthen == next).LastOrDefault()?.PlayerLevel ?? 0;
        Refusal.Unless(player.Record.Level >= level, ErrorCode.WeaponStrengThenLvNotOpen);
        var (stones, coins) = kind.Row.Quality switch
        {
            QualityType.GREEN => (cost!.Green, cost.Ccopper),
            QualityType.BLUE => (cost!.Blue, cost.Bcopper),
            QualityType.VIOLET => (cost!.Violet, cost.Vcopper),
            _ => (cost!.Orange, cost.Ocopper),
        };
        Spend(player, kind.Row.EnhanceStone, stones, ErrorCode.WeaponStrengThenItemNotEnough);
        player.Pay(CurrencyType.COIN, (uint)coins);
        piece.Strengthen++;
        player.Did(GoalType.EQUIP_STRENGTHEN);
    }

    private static void Spend(Player player, int material, int number, ErrorCode refusal)
    {
        if (number == 0)
            return;
        var stack = Bag.Stack(player, (uint)material);
        Refusal.Unless(stack?.Num >= number, refusal);
        Bag.Take(player, stack!, (uint)number);
    }
}
