/*
 * Checks formula cells as Lua expressions in which x is the object handed to Evaluate or Test. The
 * nested Hero plays that object, so the expected numbers follow from its fixed values. The tests
 * go from plain results to cells that fail, run endlessly or allocate. After a failing run a good
 * formula is evaluated on the same hero, because an error in one cell must not spoil the next.
 */
using Lua;

namespace Hufu.Tables.Tests;

public sealed class FormulaTests
{
    private readonly Hero hero = new() { Level = 12, Row = new EnemyEnemyData { ID = 7, Name1 = "Zhang", Sex = SexType.FEMALE } };

    /// <summary>
    /// With Level 12, math.floor(12 / 5) gives 2 and a true comparison counts as 1. ID 7 plus Sex
    /// gives 8, so the enum reaches Lua as a number. Hero draws max - 1, so math.random(5) can only
    /// give 5 if the upper bound passed to DrawRandom is exclusive.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("40", 40)]
    [InlineData("-2.5", -2.5)]
    [InlineData("x.Level * 10 + 5", 125)]
    [InlineData("x:pow(2, 10)", 1024)]
    [InlineData("x:Add(x.Level, 1.5)", 13.5)]
    [InlineData("math.floor(x.Level / 5)", 2)]
    [InlineData("x.Level > 10 and 3 or 4", 3)]
    [InlineData("x.Level > 10", 1)]
    [InlineData("x.Row.ID + x.Row.Sex", 8)]
    [InlineData("#x.Row.Name1", 5)]
    [InlineData("math.random(5)", 5)]
    [InlineData("math.random(3, 4)", 4)]
    [InlineData("x:Nested()", 24)]
    [InlineData("(function() local n = 0 for i = 1, 4 do n = n + i end return n end)()", 10)]
    public void Evaluates_to_a_number(string cell, float expected) => Assert.Equal(expected, FormulaCell.Parse(cell).Evaluate(hero));

    [Theory]
    [InlineData("", false)]
    [InlineData("x:Is(12)", true)]
    [InlineData("x:Is(12) and x:Is(13)", false)]
    [InlineData("false", false)]
    [InlineData("true", true)]
    [InlineData("1", true)]
    public void Evaluates_to_a_truth_value(string cell, bool expected) => Assert.Equal(expected, FormulaCell.Parse(cell).Test(hero));

    [Fact]
    public void A_cell_that_does_not_compile_warns_once_with_its_place_and_counts_as_nothing()
    {
        var warnings = new List<string>();
        using var _ = Warnings.Into(warnings);
        var cell = FormulaCell.Parse("1 +", "award_award_table", 3, 1);

        // The cell is used twice, yet only one warning may arrive.
        Assert.Equal(0, cell.Evaluate(hero));
        Assert.False(cell.Test(hero));
        var warning = Assert.Single(warnings);
        Assert.StartsWith("to delegate fail\n", warning);
        Assert.Contains("award_award_table(3,1)", warning);
        Assert.EndsWith("\n1 +", warning);
        Assert.NotNull(cell.FindFault());
    }

    [Theory]
    [InlineData("x.Missing")]
    [InlineData("x.Level + nil")]
    [InlineData("x.Row:Danger()")]
    [InlineData("x:GetHashCode()")]
    [InlineData("x:Add('a', 1)")]
    [InlineData("string.rep('x', 1000000000)")]
    [InlineData("io.open('/etc/passwd')")]
    [InlineData("os.execute('true')")]
    [InlineData("require('main')")]
    [InlineData("load('return 1')()")]
    [InlineData("getmetatable(x).__index")]
    public void A_faulty_formula_throws_and_the_next_one_still_works(string cell)
    {
        // Parse stands inside the lambda, so the test passes whether a cell fails on parsing or on
        // evaluation.
        Assert.ThrowsAny<Exception>(() => FormulaCell.Parse(cell).Evaluate(hero));
        Assert.Equal(125, FormulaCell.Parse("x.Level * 10 + 5").Evaluate(hero));
    }

    [Fact]
    public void A_formula_still_works_after_thousands_of_errors_in_another()
    {
        var bad = FormulaCell.Parse("x.Level + nil");
        // Anything that a failed call left behind would pile up 20,000 times before the good
        // formula runs.
        for (var i = 0; i < 20_000; i++)
            Assert.Throws<LuaRuntimeException>(() => bad.Evaluate(hero));
        Assert.Equal(12, FormulaCell.Parse("x.Level + 0").Evaluate(hero));
    }

    [Fact]
    public void An_endless_formula_is_stopped()
    {
        var endless = FormulaCell.Parse("(function() while true do end end)()");
        // Without a limit in the evaluator this call would never return, and the test would hang
        // instead of failing.
        Assert.ThrowsAny<Exception>(() => endless.Evaluate(hero));
        Assert.Equal(12, FormulaCell.Parse("x.Level + 0").Evaluate(hero));
    }

    [Fact]
    public void Evaluation_costs_no_memory()
    {
        var cell = FormulaCell.Parse("x:pow(x.Level, 2) + x:Add(x.Level, 1) + x.Row.ID");
        // The first evaluation is left out of the measurement, so one-time work does not count.
        cell.Evaluate(hero);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            cell.Evaluate(hero);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private sealed class Hero : ExpressionBase
    {
        public int Level { get; set; }

        public required EnemyEnemyData Row { get; init; }

        public bool Is(int level) => Level == level;

        public float Add(int a, float b) => a + b;

        /// <summary>
        /// Starts a second formula while the outer one is still running on the same object: 12 * 2
        /// = 24.
        /// </summary>
        public float Nested() => FormulaCell.Parse("x.Level * 2").Evaluate(this);

        protected override int DrawRandom(int min, int max) => max - 1;
    }
}
