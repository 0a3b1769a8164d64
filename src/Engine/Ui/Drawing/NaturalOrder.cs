/*
 * Walks both names in step, comparing runs of digits as numbers and other characters by their
 * code, until something differs or a name ends.
 */
namespace Hufu.Engine;

/// <summary>Compares names so that numbers in them are sorted by value: "run2" comes before "run10".</summary>
public static class NaturalOrder
{
    public static int Compare(string a, string b)
    {
        var i = 0;
        var j = 0;
        while (i < a.Length && j < b.Length)
        {
            if (char.IsAsciiDigit(a[i]) && char.IsAsciiDigit(b[j]))
            {
                var numberA = Number(a, ref i);
                var numberB = Number(b, ref j);
                // Without leading zeros, the longer number is larger, so nothing is parsed and
                // nothing can overflow: 2 against 10 gives 1 - 2 = -1.
                if (numberA.Length != numberB.Length)
                    return numberA.Length - numberB.Length;
                if (numberA.SequenceCompareTo(numberB) is not 0 and var order)
                    return order;
                continue;
            }

            if (a[i] != b[j])
                return a[i] - b[j];
            i++;
            j++;
        }

        // The name with characters left comes last. "a01" and "a1" give 0, because leading zeros
        // don't count.
        return a.Length - i - (b.Length - j);
    }

    private static ReadOnlySpan<char> Number(string text, ref int place)
    {
        var start = place;
        while (place < text.Length && char.IsAsciiDigit(text[place]))
            place++;
        return text.AsSpan(start, place - start).TrimStart('0');
    }
}
