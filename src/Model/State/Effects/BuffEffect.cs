using System.Globalization;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>One effect of a bonus, for example 5% more attack.</summary>
/// <param name="Id">Id of the effect's table row.</param>
/// <param name="Type">What the effect increases. INVALID if there is no such table row.</param>
/// <param name="Legion">The soldier type that the effect applies to; -1 for all types.</param>
/// <param name="Percent">The relative increase as a fraction: 0.1 means 10%.</param>
/// <param name="Addition">The absolute increase.</param>
public readonly record struct BuffEffect(int Id, COEffectType Type, int Legion, float Percent, float Addition)
{
    public const int AllLegions = -1;

    private static readonly BuffEffect none = new(0, COEffectType.INVALID, AllLegions, 0, 0);

    /// <summary>True if the effect increases an attribute such as strength. False if it increases a battle value such as attack.</summary>
    public bool IsForAttributes => Type is >= COEffectType.STRENGTH and <= COEffectType.ALLBASE;

    /// <summary>Parses "effect:soldier type:percentage:amount". If the text is invalid, returns an effect that does nothing.</summary>
    public static BuffEffect Parse(string text)
    {
        Span<float> numbers = stackalloc float[4];
        return Read(text, numbers) ? Of((int)numbers[0], (int)numbers[1], numbers[2], numbers[3]) : none;
    }

    /// <summary>
    /// Parses an effect of a fate. A fate is a bonus for certain heroes who fight together. The effect applies to all soldier types.
    /// </summary>
    /// <param name="text">The effect's id, relative increase and absolute increase. For example, "2:0.12:0" means 12% more attack, because attack has
    /// the id 2.</param>
    public static BuffEffect ParseFate(string text)
    {
        Span<float> numbers = stackalloc float[3];
        return Read(text, numbers) ? Of((int)numbers[0], AllLegions, numbers[1], numbers[2]) : none;
    }

    /// <summary>Converts an effect from a server's message.</summary>
    public static BuffEffect Of(CommonEffect effect, int legion = AllLegions) =>
        Of((int)effect.Eid, legion, effect.Valuemult, effect.Valueadd);

    private static BuffEffect Of(int id, int legion, float percent, float addition) =>
        new(id, EffectEffectTable.Instance.findByID(id)?.EffectType ?? COEffectType.INVALID, legion, percent, addition);

    /// <summary>Parses numbers separated by colons. Returns false if the text contains too few numbers or an invalid one.</summary>
    private static bool Read(ReadOnlySpan<char> text, Span<float> numbers)
    {
        var count = 0;
        foreach (var part in text.Split(':'))
        {
            if (!float.TryParse(text[part], CultureInfo.InvariantCulture, out numbers[count]))
                return false;
            if (++count == numbers.Length)
                return true;
        }

        return false;
    }
}
