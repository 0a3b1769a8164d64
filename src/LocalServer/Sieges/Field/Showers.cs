using NetMsg;

namespace Hufu.LocalServer.Sieges;

/// <summary>
/// Rain showers that pass over the field from time to time. They have no effect on the fight. When and where it rains depends only on the time since
/// the siege began.
/// </summary>
internal static class Showers
{
    public const int SecondsBetween = 420;
    public const int SecondsOfRain = 90;

    /// <summary>Number of rain effects, which have the ids 1 to 4. Each is shown on a different block.</summary>
    private const int Clouds = 4;

    /// <summary>
    /// Distance between one shower and the next, counted in places in the list of blocks. Blocks that are close together in this list are usually
    /// also close together on the field. The distance is large, so that each shower falls in another part of the field than the one before.
    /// </summary>
    private const int BlocksToNextShower = 83;

    /// <summary>Tells the clients if it starts or stops raining in this second.</summary>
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

    /// <summary>Adds the current shower, if there is one, to a status message.</summary>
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
        var shower = field.Second / SecondsBetween;
        return inner[shower * BlocksToNextShower % inner.Length].Connection.Take(Clouds).Select(block => (uint)block);
    }
}
