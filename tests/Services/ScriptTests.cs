using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class ScriptTests
{
    private readonly ScriptState state = new();

    /// <summary>
    /// The values differ from the positions 0 and 1, so a mix-up of the two would show in a test.
    /// </summary>
    public enum Kind
    {
        Plain = 3,
        Rare = 7,
    }

    /// <summary>
    /// Some results need tracing. Lists keep their indexes from 0, so the loop over Items adds 0 +
    /// 1 and 10 + 3, and the length 2 makes 16. The text for Echo is the three bytes 255, 0 and 97,
    /// which must not be decoded as text on the way. When a script returns several values, Run
    /// gives the first.
    /// </summary>
    [Theory]
    [InlineData("return hero.Level * 2 + 1", 21)]
    [InlineData("hero.Level = 12; hero.Name = 'Cao'; return hero:Title('Lord ') .. hero.Level", "Lord Cao12")]
    [InlineData("return hero:Pick(1), hero:Pick('x')", "number")]
    [InlineData("return hero:Pick('x')", "text")]
    [InlineData("return hero:Sum(1, 2, 3)", 6)]
    [InlineData("return hero:WithDefault()", 5)]
    [InlineData("hero.Kind = Hero.Kinds.Rare; return hero.Kind", 7)]
    [InlineData("hero.Kind = 'Plain'; return hero.Kind", 3)]
    [InlineData("return hero.Id == hero.Id and hero:IsId(hero.Id) and tostring(hero.Id)", "9007199254740993")]
    [InlineData("return #hero:Echo('\\255\\0a')", 3)]
    [InlineData("local n = 0; for i, item in pairs(hero.Items) do n = n + i * 10 + #item end; return n + #hero.Items", 16)]
    [InlineData("hero.Items[1] = 'long'; return hero.Items[0] .. hero.Items[1]", "along")]
    [InlineData("hero.Counts.wood = 4; return hero.Counts.wood + hero.Counts.Count", 5)]
    [InlineData("hero:SetItems({'x', 'y', 'z'}); return hero.Items.Count", 3)]
    [InlineData("local other = Hero(); other.Name = 'new'; return other.Name .. Hero.Made", "new7")]
    [InlineData("return hero:Apply(function(x) return x * 2 end, 21)", 42)]
    [InlineData("return hero.Doubler(4)", 8)]
    [InlineData("return hero.Friend == nil and hero == hero:Self() and hero ~= Hero()", true)]
    [InlineData("local c = coroutine.wrap(function() return hero:Apply(function(x) return x + 1 end, 1) end) return c()", 2)]
    public void Scripts_use_objects_of_the_program(string script, object expected)
    {
        state.Globals["hero"] = new Hero();
        state.Offer("Hero", typeof(Hero));
        // Numbers come back from a script as double, and a boxed int never equals a boxed double,
        // so the expected integers are converted first.
        Assert.Equal(expected is int number ? (double)number : expected, state.Run(script, "test"));
    }

    /// <summary>
    /// Two rows recurse without end: one purely in the script, the other through the program's
    /// Apply, where every round also uses the program's own stack.
    /// </summary>
    [Theory]
    [InlineData("\nreturn 1 + nil", "test:2:")]
    [InlineData("return (", "test:1:")]
    [InlineData("return hero.Nothing", "'Nothing'")]
    [InlineData("return hero:GetType()", "'GetType'")]
    [InlineData("return hero.Class", "no hold")]
    [InlineData("hero.Level = 'x'", "Int32")]
    [InlineData("hero.Title('x')", "colon")]
    [InlineData("hero:Fail()", "broken sword")]
    [InlineData("return io.open('/etc/passwd')", "io")]
    [InlineData("os.execute('true')", "execute")]
    [InlineData("local function f() return 1 + f() end f()", "overflow")]
    [InlineData("local function f() return 1 + hero:Apply(f, 1) end f()", "without end")]
    [InlineData("getmetatable(hero).__index = nil", "")]
    [InlineData("require('nowhere')", "nowhere")]
    public void A_faulty_script_reports_its_reason_and_later_scripts_still_run(string script, string expected)
    {
        state.Globals["hero"] = new Hero();
        // Repeating the failure shows that it leaves nothing behind that would change the next
        // report. The hero is shared by all rounds, so its Level must still be 10 afterwards.
        for (var i = 0; i < 3; i++)
            Assert.Contains(expected, Assert.Throws<ScriptException>(() => state.Run(script, "test")).Message);
        Assert.Equal(10d, state.Run("return hero.Level", "after"));
        // The same fault must also be catchable inside a script. If the text doesn't compile, load
        // gives nil, and pcall on nil returns false too. The extra parentheses keep just the first
        // result of pcall.
        Assert.Equal(false, state.Run($"return (pcall(load({LuaText(script)})))", "caught"));
    }

    [Fact]
    public void An_endless_loop_in_a_script_is_stopped_after_the_time_limit()
    {
        state.TimeLimit = TimeSpan.FromMilliseconds(100);
        // The first loop runs inside pcall, which could catch the stop and let the script carry on
        // into the second loop. The time limit must end the script all the same.
        Assert.Contains("stopped", Assert.Throws<ScriptException>(() => state.Run("pcall(function() while true do end end) while true do end", "loop")).Message);
        Assert.Equal(1d, state.Run("return 1", "after"));
    }

    [Fact]
    public void Handlers_can_be_added_and_taken_off()
    {
        var hero = new Hero();
        state.Globals["hero"] = hero;
        // The handler is kept in a global, so that the later script can pass the same function to
        // Remove.
        state.Run("count = 0; handler = function(by) count = count + by end; hero.Grown:Add(handler)", "test");
        hero.Grow(3);
        state.Run("hero.Grown:Remove(handler)", "test");
        hero.Grow(3);
        // The second Grow comes after the removal; a handler still attached would make the count
        // 6.
        Assert.Equal(3, state.Globals.Get<int>("count"));
    }

    [Fact]
    public void Modules_come_from_the_first_loader_that_has_them()
    {
        // Null means that this loader doesn't have the module, and the next one is asked.
        state.AddLoader(name => name == "both" ? new ScriptSource("folder/both.lua", "return { from = 'folder' }") : null);
        state.AddLoader(name => new ScriptSource($"bundle/{name.Replace('.', '/')}.lua", name == "bad" ? "\n\nerror('oh')" : "return { from = 'bundle', name = ... }"));

        Assert.Equal("folder bundle", state.Run("return require('both').from .. ' ' .. require('a.b').from", "test"));
        // Tables are equal in Lua when they are the same table, so this proves that the module ran
        // once and its result was kept.
        Assert.Equal(true, state.Run("return require('a.b') == require('a.b')", "test"));
        Assert.Contains("bundle/bad.lua:3: oh", Assert.Throws<ScriptException>(() => state.Run("require('bad')", "test")).Message);
    }

    [Fact]
    public void The_program_can_read_a_script_s_tables_and_call_their_functions()
    {
        state.Run("page = { n = 1, list = { 5, 6 } }; function page:add(x) self.n = self.n + x; return self.n end", "test");
        var page = state.Globals.Get<ScriptTable>("page")!;
        // The function is declared with a colon and expects the table itself as its first
        // argument; CallMethod supplies it, and 1 + 3 gives 4.
        Assert.Equal(4d, page.CallMethod("add", 3));
        Assert.Null(page.CallMethod("missing"));
        Assert.Equal([5, 6], page.Get<int[]>("list")!);
        Assert.Equal(page, state.Globals["page"]);
        page["owner"] = this;
        // An object of the program that is stored in a table comes back as the same instance, not
        // as a copy.
        Assert.Same(this, page["owner"]);
    }

    [Fact]
    public void Json_and_messages_are_built_in()
    {
        JsonModule.AddTo(state);
        MessageModule.AddTo(state, (name, json) => [255, 0, .. System.Text.Encoding.UTF8.GetBytes(name + json)], (_, bytes) => System.Text.Encoding.UTF8.GetString(bytes.AsSpan(5)));
        // The null must keep its place in the list, and the empty object must not turn into an
        // empty list.
        Assert.Equal("""{"a":[1,2.5,"刘",null,{}]}""", state.Run("local j = require('cjson'); return j.encode(j.decode('{\"a\":[1,2.5,\"刘\",null,{}]}'))", "test"));
        Assert.Equal(8d, state.Run("local pb = require('pb'); return pb.decode('Req', pb.encode('Req', { id = 8 })).id", "test"));
    }

    /// <summary>
    /// Long brackets take quotes and backslashes literally, so a script needs no escaping. Lua
    /// drops a line break right after the opening bracket, which shifts line numbers but not the
    /// result checked here.
    /// </summary>
    private static string LuaText(string text) => "[==[" + text + "]==]";

    public sealed class Hero
    {
        public static int Made => 7;

        public int Level { get; set; } = 10;

        public string Name { get; set; } = "Liu";

        /// <summary>
        /// This is 2^53 + 1, the smallest positive integer that a double can't hold; a conversion
        /// on the way would return a neighbour.
        /// </summary>
        public long Id => 9007199254740993;

        public Kind Kind { get; set; }

        public List<string> Items { get; private set; } = ["a", "bcd"];

        public Dictionary<string, int> Counts { get; } = [];

        public Hero? Friend { get; set; }

        /// <summary>
        /// Reading this from a script must fail, as a Type would open the way to reflection.
        /// </summary>
        public Type Class => typeof(Hero);

        public Func<int, int> Doubler { get; } = x => x * 2;

        public event Action<int>? Grown;

        public string Title(string before) => before + Name;

        /// <summary>
        /// The two overloads differ just in the type of their argument, so the answer tells which
        /// one the script's value selected.
        /// </summary>
        public string Pick(int value) => "number";

        public string Pick(string value) => "text";

        public int Sum(params int[] values) => values.Sum();

        public int WithDefault(int value = 5) => value;

        public bool IsId(long id) => id == Id;

        /// <summary>
        /// Answers with an empty array unless the first byte arrived as 255, so a text conversion
        /// shows up as a wrong length.
        /// </summary>
        public byte[] Echo(byte[] bytes) => bytes[0] == 255 ? bytes : [];

        public void SetItems(List<string> items) => Items = items;

        public int Apply(Func<int, int> change, int value) => change(value);

        public Hero Self() => this;

        public void Grow(int by) => Grown?.Invoke(by);

        public void Fail() => throw new InvalidOperationException("broken sword");

        public static class Kinds
        {
            public const Kind Rare = Kind.Rare;
        }
    }
}
