/*
 * Plays battles on a prepared stage and checks what reaches the player: effects, sounds, damage
 * numbers, legion signs and the shouted names of skills. Some tests call the fight's listener or
 * the layout methods of LegionBars directly, and others step a seeded battle and measure the
 * picture after every step. BattlePreview.Step advances fight and view together, whereas Run
 * leaves the fight standing, so effects can run out without new blows. Limits on overlap and
 * movement are measured over many steps, and the tests also require enough samples for them to
 * mean something.
 */
namespace Hufu.BattleView.Tests;

/// <summary>Tests how a fight looks and sounds to the player.</summary>
public sealed class FightShownTests : StageTest
{
    [Theory]
    [InlineData("BattlePlain", 1)]
    [InlineData("BattleForest", 2)]
    [InlineData("BattleRiver", 3)]
    [InlineData("BattlePass", 4)]
    public void A_whole_battle_is_shown_without_changing_it_and_leaves_nothing_playing(string scene, int seed)
    {
        // The same scene and seed are first fought without stepping the view by hand. Winner and
        // time serve as the measure for the second battle, which must not be influenced by being
        // drawn.
        var unseen = BattlePreview.Stand(scene, seed);
        BattlePreview.FightUntil(unseen, 200);
        var outcome = (unseen.Fight!.IsWin, unseen.Fight.Time);

        using var screen = new Offscreen(160, 90);
        var stage = BattlePreview.Stand(scene, seed);
        var fight = stage.Fight!;
        BattlePreview.FightUntil(stage, 0);
        var mostReports = 0;
        for (var step = 0; fight.State != GameState.GAME_STATE_RESULT && fight.Time < 200; step++)
        {
            // The camera is on only in every 40th step, but the view is updated in all of them, so
            // reports and effects still come and go as in a battle that is drawn throughout.
            stage.Director.MainCamera.Enabled = step % 40 == 0;
            BattlePreview.Step(stage);
            mostReports = Math.Max(mostReports, stage.Reports.Shown.Count);
        }

        stage.Director.MainCamera.Enabled = false;
        // These steps let the last effects, reports and numbers run out before they are counted.
        // The outcome is compared only afterwards, so the fight's time must also stand still once
        // there is a result.
        for (var step = 0; step < 300; step++)
            BattlePreview.Step(stage);
        stage.Director.MainCamera.Enabled = true;
        BattlePreview.Step(stage);
        Assert.Equal(outcome, (fight.IsWin, fight.Time));

        // Ignore these warnings. Legions are only preloaded for the first use of the skill that summons them. Each later use causes a warning.
        Warnings.RemoveAll(static warning => warning.StartsWith("Preload summon legion miss", StringComparison.Ordinal));
        Assert.InRange(mostReports, 2, 5);
        Assert.Equal((0, 0, 0), (stage.Effects.PlayingCount, stage.Reports.Shown.Count, stage.Numbers.Values.Count()));
        Assert.All(fight.Fighters.Where(static fighter => !fighter.IsAlive), fighter => Assert.False(stage.Armies[fighter].Node.Active));
        Assert.All(stage.Legions.LegionInofs, static info => Assert.Equal(info.Legion.IsAlive, info.Node.Active));
    }

    [Fact]
    public void Blows_on_the_men_of_a_legion_add_up_and_those_on_its_hero_stand_apart()
    {
        var stage = BattlePreview.Stand("BattlePlain");
        var listener = stage.Fight!.Listener;
        var legion = stage.Fight.Legions.MyLegions[0];
        // One of the four is the hero, whose 37 stands alone. The other three add up to 111, which
        // is 3 * 37: each blow is cut to a whole number before adding, as 3 * 37.9 would give 113.
        // Healing gets a number of its own.
        foreach (var fighter in legion.Soldiers.Take(4))
            listener.Damaged(fighter, 37.9f, null, isCritical: false, DamageSource.NORMAL);
        listener.Healed(legion.Soldiers[1], 5);
        Assert.Equal([37, 111, 5], stage.Numbers.Values);
    }

    [Fact]
    public void Hit_effects_beyond_the_preloaded_ones_are_left_out_and_an_effect_on_a_fighter_ends_with_him()
    {
        var stage = BattlePreview.Stand("BattlePlain");
        var fight = stage.Fight!;
        // Spare effects may use only half of the preloaded instances. The other requests are
        // dropped without a warning, which would otherwise fail the test in Dispose.
        for (var i = 0; i < 1000; i++)
            fight.Listener.PlayEffect("SfxMeleeLight", default, Vector3.UnitX, isSpare: true);
        Assert.Equal(fight.Preloads.LegionHitEffects["SfxMeleeLight"] / 2, stage.Effects.PlayingCount);
        // The hit effects must have ended before the next part, because the count of 1 below is
        // meant for the effect on the victim alone.
        Run(0.5);

        var victim = fight.Legions.OpponentLegions[^1].Soldiers[^1];
        fight.Listener.PlayEffectOn("SfxMaze", victim, endsWithFighter: true);
        Run(0.1);
        Assert.Equal(1, stage.Effects.PlayingCount);
        // With a listener that ignores everything, the ultimate skill shows no effects of its own.
        // A count of 0 then proves that the victim's effect ended with him.
        fight.Listener = new Deaf();
        fight.ApplyUltimate(UltimateSkills.ThousandArrow);
        Run(0.1);
        Assert.Equal(0, stage.Effects.PlayingCount);
    }

    [Fact]
    public void A_sound_of_soldiers_plays_at_most_three_times_at_once()
    {
        var stage = BattlePreview.Stand("BattlePlain");
        // Tries to play the sound ten times within one frame and returns how many attempts were
        // accepted. The limit holds for each name separately, so the second name gets its three as
        // well.
        int Heard(string name) => Enumerable.Range(0, 10).Count(_ => stage.Sounds.PlaySoldierSoundAndForget(stage.Node, name));
        Assert.Equal((3, 3), (Heard("soldier_die"), Heard("sword_hit")));
        // After 0.2 seconds the first three sounds still count against the limit, and after 0.4
        // seconds they no longer do.
        Run(0.2);
        Assert.Equal(0, Heard("soldier_die"));
        Run(0.2);
        Assert.Equal(3, Heard("soldier_die"));
    }

    [Fact]
    public void Every_hero_has_his_own_sounds()
    {
        var stage = BattlePreview.Stand("BattlePlain");
        Assert.All(stage.Fight!.Legions.All, legion =>
        {
            Assert.True(Audio.Has(legion.HeroSoundPrefix + "Die") && Audio.Has(legion.HeroSoundPrefix + "Selected"));
            Assert.False(Audio.Has(legion.HeroSoundPrefix + "Hit~2"));
            Assert.True(stage.Sounds.PlayHeroHitSound(legion.Hero, legion.Hero));
        });
    }

    [Fact]
    public void Signs_keep_their_distance_unless_they_lie_on_one_point()
    {
        // The first two points are 100 apart and need 140, so each moves by half of the missing
        // 40: 0 becomes -20 and 100 becomes 120. The last two coincide, which gives no direction
        // to push them in, and they are far enough from the others to stay.
        Vector2[] points = [new(0, 0), new(100, 0), new(0, 500), new(0, 500)];
        LegionBars.Repel(points, 140);
        Assert.Equal([new(-20, 0), new(120, 0), new(0, 500), new(0, 500)], points);
    }

    [Theory]
    [InlineData(0, 0, 10)]
    [InlineData(0, 380, 6)]
    [InlineData(2000, 2000, 3)]
    public void The_signs_of_a_melee_cover_neither_each_other_nor_the_bars_of_the_forces(float x, float y, int count)
    {
        var random = new Random(1);
        var places = Enumerable.Range(0, count).Select(_ => new Vector2(x + random.Next(-90, 90), y + random.Next(-60, 60))).ToArray();
        // Spread moves the places within the array. The third case starts far outside the
        // permitted heights, so it also shows that signs are brought back into view.
        LegionBars.Spread(places, BattleLegionInfo.FreeScale);
        var sign = new Vector2(180, 76) * BattleLegionInfo.FreeScale;
        Assert.All(places, (place, i) =>
        {
            Assert.InRange(place.Y, -500, 365);
            // Two signs overlap only if they are too close in both directions. Comparing with the
            // earlier places alone covers each pair once.
            Assert.DoesNotContain(places[..i], other => MathF.Abs(other.X - place.X) < sign.X && MathF.Abs(other.Y - place.Y) < sign.Y);
        });
    }

    [Theory]
    [InlineData(150, -60)]
    [InlineData(-150, 60)]
    public void The_name_of_a_skill_is_read_whole_wherever_its_hero_is(float across, float along)
    {
        var stage = BattlePreview.Stand("BattlePlain");
        BattlePreview.FightUntil(stage, 8);
        stage.Steering.move(across, along);
        Run(0.5);
        var signs = stage.Legions.LegionInofs.Where(static sign => sign.Node.Active && sign.Legion.Hero.ActiveHeroSkills.Count > 0).ToArray();
        Assert.NotEmpty(signs);
        foreach (var sign in signs)
            sign.OnSpecialAttack(sign.Legion.Hero.ActiveHeroSkills[0]);
        Run(0.3);
        Assert.All(signs, static sign =>
        {
            // The label hangs on its sign, so its place on the screen is the sum of both
            // positions. Adding half its size to the limits keeps its edges inside, not just its
            // center: a label 200 wide may have its center from -855 to 705.
            var place = (sign.Node.LocalPosition + sign.Shout.Node.LocalPosition).AsVector2();
            var half = sign.Shout.Ground.Size / 2;
            Assert.InRange(place.X, half.X - 955, 805 - half.X);
            Assert.InRange(place.Y, half.Y - 300, 405 - half.Y);
        });
    }

    [Theory]
    [InlineData("BattleRiver", 1, 1)]
    [InlineData("BattlePlain", 7, 1)]
    [InlineData("BattlePlain", 14, 1)]
    [InlineData("BattleForest", 2, 4)]
    public void In_the_thick_of_a_fight_the_names_of_skills_stand_free_and_calm(string scene, int seed, int speed)
    {
        const float longestStep = 45;
        var stage = BattlePreview.Stand(scene, seed);
        var fight = stage.Fight!;
        BattlePreview.FightUntil(stage, 8);
        var signs = stage.Legions.LegionInofs;
        var places = new Dictionary<BattleLegionInfo, Vector2>();
        var (shouting, most) = (0, 0);
        while (fight.Time < 35 && fight.State == GameState.GAME_STATE_GAME)
        {
            // BattlePreview.Step advances the fight once itself, so speed 4 needs three extra
            // steps here. The view then sees only every fourth state, as in a fight that is sped
            // up.
            for (var step = 1; step < speed; step++)
                fight.Step();
            BattlePreview.Step(stage);
            var shouts = signs.Where(static sign => sign.IsShouting).ToArray();
            most = Math.Max(most, shouts.Length);
            foreach (var sign in shouts)
            {
                var area = sign.ShoutArea;
                var place = sign.Shout.Place!.Value;
                // At most one percent of a label may be covered by another. Each pair is checked
                // from both sides, because the share depends on the size of the label itself.
                Assert.All(shouts.Where(other => other != sign), other => Assert.InRange(area.Shared(other.ShoutArea) / (area.Width * area.Height), 0, 0.01));
                Assert.All(signs.Where(other => other.Node.Active && other != sign), other => Assert.True(sign.Shout.Node.Get<Panel>()!.Depth > other.Sign.Depth));
                // A label that was not shown in the previous step has no old place. The default is
                // its present place, which gives a distance of 0, so its first appearance does not
                // count as a jump.
                Assert.InRange(Vector2.Distance(place, places.GetValueOrDefault(sign, place)), 0, longestStep);
                shouting++;
            }

            // The dictionary is built anew in each step, so a label that vanishes is forgotten and
            // may appear elsewhere later.
            places = shouts.ToDictionary(static sign => sign, static sign => sign.Shout.Place!.Value);
        }

        // Without this check the test would also pass if hardly any names were shouted, since the
        // assertions in the loop would have nothing to test.
        Assert.True(most > 3 && shouting > 100);
    }

    [Theory]
    [InlineData("BattleRiver", 1, 1)]
    [InlineData("BattlePlain", 7, 1)]
    [InlineData("BattleForest", 2, 4)]
    public void In_the_thick_of_a_fight_numbers_can_be_read(string scene, int seed, int speed)
    {
        Chance.Any = new Random(seed);
        var stage = BattlePreview.Stand(scene, seed);
        var fight = stage.Fight!;
        BattlePreview.FightUntil(stage, 8);
        var (seen, underOthers, underSigns) = (0, 0, 0);
        while (fight.Time < 30 && fight.State == GameState.GAME_STATE_GAME)
        {
            for (var step = 1; step < speed; step++)
                fight.Step();
            BattlePreview.Step(stage);
            Rect[] numbers = [.. stage.Numbers.Areas];
            Rect[] signs = [.. stage.Legions.LegionInofs.Where(static sign => sign.Node.Active).Select(static sign => sign.Area)];
            seen += numbers.Length;
            // Numbers are told apart by index and not by value, so two numbers with the same area
            // still count as hiding each other.
            underOthers += numbers.Where((number, at) => Hides(number, numbers.Where((_, other) => other != at))).Count();
            underSigns += numbers.Count(number => Hides(number, signs));
        }

        // A number is counted again in each step in which it is visible. The minimum also keeps
        // the divisions below from dividing by zero.
        Assert.InRange(seen, 1000, int.MaxValue);
        Assert.InRange((float)underOthers / seen, 0, 0.12);
        Assert.InRange((float)underSigns / seen, 0, 0.08);

        // A number counts as hidden if a single other area covers more than a fifth of it. For a
        // number of 50 by 20 that is more than 200 of 1000. Several smaller overlaps are not added
        // up.
        static bool Hides(Rect number, IEnumerable<Rect> others) => others.Any(other => number.Shared(other) > 0.2f * number.Width * number.Height);
    }

    [Fact]
    public void A_sign_under_the_name_of_a_skill_steps_back_until_that_is_gone()
    {
        var stage = BattlePreview.Stand("BattlePlain");
        Run(0.1);
        var signs = stage.Legions.LegionInofs.ToList();
        var room = new ShoutRoom(signs);
        var shouter = signs.Find(static sign => sign.Legion.Hero.ActiveHeroSkills.Count > 0)!;
        // Lays the other signs on a grid of three columns around the shouter. Number 0 goes to
        // (-140, -60) and number 4 exactly onto him, so some signs are under the label and others
        // may be clear of it.
        foreach (var (at, sign) in signs.Except([shouter]).Index())
            sign.Node.LocalPosition = shouter.Node.LocalPosition + new Vector3(at % 3 * 140 - 140, at / 3 * 60 - 60, 0);
        shouter.OnSpecialAttack(shouter.Legion.Hero.ActiveHeroSkills[0]);
        Settle();
        Assert.Contains(signs, static sign => sign.Sign.Alpha < 0.5);
        Assert.All(signs, sign => Assert.Equal(sign != shouter && sign.Area.Overlaps(shouter.ShoutArea), sign.Sign.Alpha < 1));
        shouter.Shout.Node.Active = false;
        Settle();
        Assert.All(signs, static sign => Assert.Equal(1, sign.Sign.Alpha));

        void Settle()
        {
            // Alpha changes gradually, so Settle is called often enough for it to reach its final
            // value before the signs are compared.
            for (var frames = 0; frames < 30; frames++)
                room.Settle();
        }
    }

    /// <summary>
    /// Has no members, so the fight gets the default implementations of the interface.
    /// </summary>
    private sealed class Deaf : IFightListener;
}
