/*
 * Chooses the player's best team, fights battles with it, and spends books, cards, materials and
 * money on heroes and gear. LineUp is the common basis: the strength estimates, the formation, the
 * hero to train and the wearer of new gear all come from it. Fight is the path that quests,
 * adventures, the gauntlet, the arena and challengers share; it places the team, then skips the
 * battle or simulates it, and reports the result to the server. A defeat is noted in the shared
 * rests under the battle's id, where IsWorthy looks before the next attempt.
 */
using Hufu.Battle;
using Hufu.Game.Battles;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Battle;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Weapons;
using Hufu.Pages.Battle;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Play.Tests.Career;

/// <content>The player's heroes and their battles. Each battle is simulated in full, but without graphics and without the player's
/// commands.</content>
internal sealed partial class Career
{
    /// <summary>
    /// Limit in seconds of simulated time. It ends a fight that reaches no result; IsWin at that
    /// moment is then what gets reported.
    /// </summary>
    private const int LongestFight = 300;

    /// <summary>
    /// Loaded by the first simulated fight and reused by later ones. Skipped fights don't need it.
    /// </summary>
    private BattleContent? battlefields;

    /// <summary>
    /// Returns a team of up to five different heroes, the strongest first. Each hero costs captain points, and the player's level limits the total.
    /// </summary>
    private static List<HeroInfo> LineUp(Player ruler)
    {
        // A level without a row in the table means no limit on captain points.
        var limit = ruler.Realm.Tables.Get<PlayerCaptainPointTable>().findByLevel((int)ruler.Record.Level)?.CaptainPoint ?? int.MaxValue;
        var chosen = new List<HeroInfo>();
        // DistinctBy keeps the first hero of each class, so sorting must come first for the
        // strongest copy to remain.
        foreach (var hero in ruler.Heroes.OrderByDescending(hero => HeroWorth.Bare(ruler, hero).Power).DistinctBy(hero => Recruiting.Card(ruler, hero).Class))
        {
            var points = Recruiting.Card(ruler, hero).CaptainPoint;
            // A hero who is too expensive is passed over, but cheaper ones after them still get a
            // chance. With a limit of 10 and costs of 6, 5 and 4, the first and third are chosen.
            if (chosen.Count < Player.TeamSize && points <= limit)
            {
                chosen.Add(hero);
                limit -= points;
            }
        }

        return chosen;
    }

    /// <summary>
    /// The team is selected by each hero's bare power, but its strength is the sum of what
    /// HeroWorth.Of returns for the team as a whole.
    /// </summary>
    private static int Strength(Player ruler) => HeroWorth.Of(ruler, LineUp(ruler)).Sum(static hero => hero.Power);

    private static int Strength(Player ruler, Encounter battle) => battle.Enemies.Sum(enemy => HeroWorth.Of(ruler.Realm, enemy).Power);

    /// <summary>
    /// Returns true if the player's team has at least 90 % of the enemy's power, and the player didn't lose this battle within the last hour.
    /// </summary>
    private bool IsWorthy(ulong battle) =>
        Look(ruler => ruler.Get<Battles>().Find(battle) is { } found && Strength(ruler) >= 0.9 * Strength(ruler, found)) && rests.GetValueOrDefault($"fight {battle}") <= Now;

    /// <summary>
    /// Puts the current line-up into formation 0, both in the client's PlayerData, from which the
    /// simulation is set up, and on the server. The two must agree before a battle starts.
    /// </summary>
    private void TakePlaces()
    {
        var (heroes, isNew) = Look(static ruler =>
        {
            var heroes = LineUp(ruler).ConvertAll(static hero => hero.Udid);
            // Zeros mark empty places and are ignored. The order counts, so the same heroes in
            // other places are also sent as a new formation.
            return (heroes, !heroes.SequenceEqual(ruler.Get<Formations>().All[0].HeroId.Where(static id => id != 0)));
        });
        var player = PlayerData.Instance;
        // Places beyond the team are set to null; otherwise heroes of an earlier, larger team
        // would stay in the formation.
        for (var place = 0; place < PlayerData.FormationMemberNumber; place++)
            player.FormationSetting[0, place] = place < heroes.Count ? player.GetHeroByUid((long)heroes[place]) : null;
        player.CurrentFormation = 0;
        if (isNew)
            Report(MessageId.SetHeroFormation, new SetHeroFormation { Formation = new Formation { HeroId = { heroes } } });
    }

    /// <summary>
    /// Returns true whenever a battle took place, even a lost one, because the time was spent.
    /// False means that it didn't start. Kinds other than Ordinary, and forced battles, bypass the
    /// check of strength.
    /// </summary>
    private bool Fight(ulong battle, string whom, int kind = ServerBattleType.Ordinary, bool isForced = false)
    {
        if (kind == ServerBattleType.Ordinary && !isForced && !IsWorthy(battle))
            return Lack($"strength for {whom}");
        TakePlaces();
        // The battle must be known to Battles here, because its enemies are measured. If
        // SkipMultiple were 2 and the enemy's power 1000, the team would need 2700. A refused skip
        // falls through to the ordinary fight.
        var canSkip = kind == ServerBattleType.Ordinary && Look(ruler => ruler.Record.Level >= 8
            && Strength(ruler) >= 1.35 * FightAnswers.SkipMultiple(ruler.Realm) * Strength(ruler, ruler.Get<Battles>().Find(battle)!));
        if (canSkip && Ask(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = battle, IsSkip = true }) == ErrorCode.NoError)
            return Spend(20, $"skips the fight with {whom}");

        if (Ask<BattleStartAck>(MessageId.ReqBattleStart, new ReqBattleStart { BattleId = battle, Battletype = (uint)kind }) is not { } start)
            return Lack($"provisions or a chance to fight {whom}");
        var player = PlayerData.Instance;
        player.BattleId = (long)battle;
        player.BattleType = ServerBattleType.Ordinary;
        player.IsContinuousBattle = false;
        player.IsAutoControl = false;
        // PlayerData is a shared instance, so enemies of the previous battle would otherwise fight
        // in this one too.
        player.BattleEnemies.Clear();
        player.BattleEnemies.AddRange(start.Enemys);
        battlefields ??= BattleContent.FromResources();
        // The plan is built from PlayerData, so the formation, the battle and the enemies must be
        // set before this line.
        var plan = new BattlePlan(player);
        var scene = BattleSceneBattleSceneTable.Instance.random(kind);
        var fight = new Fight(new FightSetup(battlefields, battlefields.Field(scene.Name), (int)Now)
        {
            Heroes = plan.Formations,
            Positions = plan.FormationPositions,
            Opponents = plan.Opponents,
            OpponentPositions = plan.OpponentPositions,
            IsCommanded = false,
        });
        fight.AutoSeek();
        fight.BeginBattle();
        while (fight.State != GameState.GAME_STATE_RESULT && fight.Time < LongestFight)
            fight.Step();
        Ask(MessageId.ReqBattleEnd, new ReqBattleEnd { BattleId = battle, Victory = fight.IsWin, Battletype = (uint)kind });
        // IsWorthy reads this entry. After a defeat at time 1000, the battle is refused until
        // 4600.
        if (!fight.IsWin)
            rests[$"fight {battle}"] = Now + 3600;
        // The clock advances by the fight's own length plus 30 seconds, so a fight of 95 s costs
        // the player 125 s.
        return Spend(30 + fight.Time, $"{(fight.IsWin ? "beats" : "loses to")} {whom} in {fight.Time:F0} s");
    }

    /// <summary>Uses books to raise the level of the strongest hero who can still grow, or raises a hero's star with a spare card.</summary>
    private bool GrowHeroes()
    {
        if (!IsTime("heroes", 300))
            return false;
        // The student is the first hero of the line-up below the level limit, or 0 if all of them
        // have reached it.
        var (student, books) = Look(static ruler =>
        {
            var most = (uint)ruler.Realm.Tables.Get<PlayerCommonDataTable>().row(0).PlayerLevelLimit(new RulerFacts(ruler));
            return (LineUp(ruler).Find(hero => hero.Level < most)?.Udid ?? 0,
                ruler.Items.Where(stack => Bag.Row(ruler, stack.Id).Type == ItemType.ITEM_BOOK_EXP).Select(static stack => stack.Clone()).ToList());
        });
        if (student != 0 && books is [var stack, ..]
            && Ask(MessageId.ReqHeroUseItem, new ReqHeroUseItem { HeroId = student, ItemId = { stack.Uid }, Num = { Math.Min(stack.Num, 5) } }) == ErrorCode.NoError)
        {
            // Lifts the pause so that reading continues in the next round, until the books or the
            // students run out. Raising a star leaves the pause in place.
            rests.Remove("heroes");
            return Spend(8, $"lets a hero read {Math.Min(stack.Num, 5)}x{stack.Id}");
        }

        // The line-up is put in front so that its heroes get their stars first. It also occurs
        // within ruler.Heroes, but only the first hero with a spare card counts. Without one, both
        // ids are 0.
        var (riser, eaten) = Look(static ruler => LineUp(ruler).Concat(ruler.Heroes).Select(hero => (hero.Udid, Double: Double(ruler, hero))).FirstOrDefault(static pair => pair.Double != 0));
        return riser != 0 && Ask(MessageId.ReqEvolveHero, new ReqEvolveHero { HeroId = riser, EatHeroId = { eaten } }) == ErrorCode.NoError && Spend(20, "raises a hero's star");
    }

    /// <summary>
    /// Returns the id of a spare card of the same hero, which the player must give up for the hero's next star. Returns 0 if the hero can't get
    /// another star now.
    /// </summary>
    private static ulong Double(Player ruler, HeroInfo hero)
    {
        // Materials and NumMaterials are parallel lists: the first number belongs to the first
        // material. One material that is short is enough to rule out the star.
        if (StarStep.Of(ruler, hero).Next(ruler.Realm.Tables.Get<EvolveCostTable>()) is not { Price: var price } || ruler.Record.Coin < price.Coin
            || price.Materials.Zip(price.NumMaterials).Any(need => (Bag.Stack(ruler, (uint)need.First)?.Num ?? 0) < need.Second))
        {
            return 0;
        }

        // Compares the object and not the id, so pass a hero taken from ruler.Heroes. Busy heroes
        // can't be given up.
        return ruler.Heroes.FirstOrDefault(other => other != hero && Recruiting.Card(ruler, other).Class == Recruiting.Card(ruler, hero).Class
            && !BusyHeroes.Of(ruler).Contains(other.Udid))?.Udid ?? 0;
    }

    /// <summary>Forges a piece of equipment, or buys missing material for it on the market.</summary>
    private bool Forge(QualityType quality)
    {
        var (kind, material, missing) = Look(ruler =>
        {
            var kind = ruler.Realm.Tables.Get<WeaponBasicTable>().find(row => row.Quality == quality)!;
            var recipe = ruler.Realm.Tables.Get<FormulaForgeTable>().find(row => row.ID == kind.Forge)!;
            var needs = new[] { (recipe.Material1, recipe.Number1), (recipe.Material2, recipe.Number2), (recipe.Material3, recipe.Number3) };
            // If nothing is short, Find returns the default pair (0, 0), and missing is therefore
            // 0. A slot that needs 0 pieces is never short.
            var (material, number) = Array.Find(needs, need => (Bag.Stack(ruler, (uint)need.Item1)?.Num ?? 0) < need.Item2);
            return ((uint)kind.ID, (uint)material, (uint)number);
        });
        // Handles one material per call. Forging starts in the call that finds no shortage.
        if (missing > 0)
            return Buy(CityShop, material, missing) || Lack($"{missing} of {material} to forge");
        if (Ask<EquipForgeAck>(MessageId.EquipForgeReq, new EquipForgeReq { Equipid = kind }) is not { } piece)
            return false;
        // The strongest hero wears the new piece. This needs a line-up with at least one hero. The
        // reply is ignored, since the piece has been forged in any case.
        Ask(MessageId.EquipWearReq, new EquipWearReq { EquipUid = piece.Equipuid, HeroUid = Look(static ruler => LineUp(ruler)[0].Udid) });
        return Spend(40, $"forges gear of kind {kind}");
    }

    /// <summary>
    /// Works on the first weapon in the armoury. Any goal other than EQUIP_STRENGTHEN resets the
    /// weapon's effects. Without a weapon the id is 0, and a refusal is recorded as a lack.
    /// </summary>
    private bool Improve(GoalType how)
    {
        var piece = Look(static ruler => ruler.Get<Armoury>().Weapons.FirstOrDefault()?.Id ?? 0);
        var isDone = how == GoalType.EQUIP_STRENGTHEN
            ? Ask(MessageId.EquipStrengthenReq, new EquipStrengthenReq { Id = piece }) == ErrorCode.NoError
            : Ask(MessageId.EquipResetEffReq, new EquipResetEffReq { Id = piece }) == ErrorCode.NoError;
        return isDone ? Spend(20, $"improves his gear: {how}") : Lack($"gear and stones for {how}");
    }

    /// <summary>
    /// Recruits a random hero if this is free or the player has at least 600 gold. Otherwise, tries to hire a hero in the tavern. Does this at most
    /// once in ten minutes.
    /// </summary>
    private bool Recruit()
    {
        if (!IsTime("feast", 600))
            return false;
        // Pools of type FORCE are open only to the player's own force. Gold and bound gold count
        // together, so 400 and 200 are enough.
        var pool = Look(static ruler => ruler.Realm.Tables.Get<FeastPoolTable>().filter(pool => pool.State == 0
                && (pool.FreeConditionType != FeastFreeConditionType.FORCE || pool.FreeParameter == ruler.Record.Force))
            .Find(pool => ruler.Record.Gold + ruler.Record.Bindgold >= 600 || ruler.Realm.Left(ruler.Get<FreeDraws>().ByPool.GetValueOrDefault((uint)pool.ID)) == 0)?.ID ?? 0);
        // Once a pool is found, the method ends here, even if the server refuses; the tavern is
        // only for players without a usable pool.
        if (pool != 0)
            return Ask(MessageId.ReqRaffleHero, new ReqRaffleHero { Id = (uint)pool, Num = 1 }) == ErrorCode.NoError && Spend(20, $"invites to feast {pool}");

        // Wandering heroes in the tavern can be recruited for coins.
        var coin = Look(static ruler => ruler.Record.Coin);
        var wanderers = Ask<ShopItemAck>(MessageId.ReqShopItem, new ReqShopItem { ShopId = LocalServer.Heroes.Tavern.HeroShop })?.Items.ToList() ?? [];
        // The index doubles as the position in the shop, so the list must not be filtered or
        // sorted beforehand. A price must be below half of the player's coins: with 1000 coins, at
        // most 499.
        var place = wanderers.FindIndex(hero => hero.BuyTimes == 0 && (CurrencyType)hero.CurrencyType == CurrencyType.COIN && hero.Price * 2 < coin);
        return place >= 0 && Ask(MessageId.ReqBuyShop, new ReqBuyShop { ShopId = LocalServer.Heroes.Tavern.HeroShop, ShopPos = (uint)place, BuyNum = 1 }) == ErrorCode.NoError
            && Spend(20, $"hires a wanderer for {wanderers[place].Price} coins");
    }
}
