using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>The showers that pass over the field of a war between cities now and then. They are only seen, and follow from the field's clock.</summary>
internal static class Showers
{
    public const int SecondsBetween = 420;
    public const int SecondsOfRain = 90;

    /// <summary>The effects 1 to 4 are rain; each falls on a block of its own.</summary>
    private const int Clouds = 4;

    /// <summary>Steps through the blocks, so that each shower falls elsewhere.</summary>
    private const int Stride = 83;

    /// <summary>Notes a shower that begins or ends in this second.</summary>
    public static void LetRain(this Field field)
    {
        var news = field.News.Events;
        if (field.Second % SecondsBetween == 0)
            field.ShowRain(news);
        if (field.Second < SecondsBetween || field.Second % SecondsBetween != SecondsOfRain)
            return;
        news.EffectIdDrop.Add(Effects);
        news.EffectBlockDrop.Add(Blocks(field));
    }

    /// <summary>Tells the shower that is falling, if one is.</summary>
    public static void ShowRain(this Field field, WorldWarStatusAck status)
    {
        if (field.Second < SecondsBetween || field.Second % SecondsBetween >= SecondsOfRain)
            return;
        status.EffectIdAdd.Add(Effects);
        status.EffectBlockAdd.Add(Blocks(field));
    }

    private static IEnumerable<uint> Effects => Enumerable.Range(1, Clouds).Select(id => (uint)id);

    private static IEnumerable<uint> Blocks(Field field)
    {
        var inner = field.Map.Blocks.Where(block => block.Connection.Length >= Clouds).ToArray();
        return inner[field.Second / SecondsBetween * Stride % inner.Length].Connection.Take(Clouds).Select(block => (uint)block);
    }
}
