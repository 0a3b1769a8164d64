using System.Globalization;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>One effect with its size, as design texts like "2:-1:0.05:0" and server records name it.</summary>
/// <param name="Id">The row of the effect.</param>
/// <param name="Type">What it raises; INVALID when the tables don't know the effect.</param>
/// <param name="Legion">The soldier type that it is for, -1 for all.</param>
/// <param name="Percent">A fraction: 0.1 is ten per cent.</param>
/// <param name="Addition">An amount in the unit of what is raised.</param>
public readonly record struct BuffEffect(int Id, COEffectType Type, int Legion, float Percent, float Addition)
{
    public const int AllLegions = -1;

    private static readonly BuffEffect none = new(0, COEffectType.INVALID, AllLegions, 0, 0);

    /// <summary>The effect raises attributes, which strengthen the hero by way of its properties.</summary>
    public bool IsForAttributes => Type is >= COEffectType.STRENGTH and <= COEffectType.ALLBASE;

    /// <summary>Reads "effect:soldier type:percentage:amount". A text that makes no sense has no effect.</summary>
    public static BuffEffect Parse(string text)
    {
        Span<float> numbers = stackalloc float[4];
        return Read(text, numbers) ? Of((int)numbers[0], (int)numbers[1], numbers[2], numbers[3]) : none;
    }

    /// <summary>Reads "effect:percentage:amount", as fates have it: they are for all soldiers.</summary>
    public static BuffEffect ParseFate(string text)
    {
        Span<float> numbers = stackalloc float[3];
        return Read(text, numbers) ? Of((int)numbers[0], AllLegions, numbers[1], numbers[2]) : none;
    }

    /// <summary>An effect that the server has reckoned.</summary>
    public static BuffEffect Of(CommonEffect effect, int legion = AllLegions) =>
        Of((int)effect.Eid, legion, effect.Valuemult, effect.Valueadd);

    private static BuffEffect Of(int id, int legion, float percent, float addition) =>
        new(id, EffectEffectTable.Instance.findByID(id)?.EffectType ?? COEffectType.INVALID, legion, percent, addition);

    /// <summary>Fills the numbers from a text that has at least as many.</summary>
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
