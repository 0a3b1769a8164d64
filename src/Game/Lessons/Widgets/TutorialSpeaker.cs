using System.Globalization;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>The speaker of a line: their name and the number of their painting. Both are empty if there is no speaker.</summary>
internal readonly record struct TutorialSpeaker(string Name, int? Paint)
{
    private const string Npc = "npc";
    private const string Hero = "hero";
    private const string Player = "player";
    private const string Governor = "governor";

    /// <summary>
    /// Returns the name and the painting of a speaker. Returns null if the speaker is the city's governor and the game doesn't know yet who that is.
    /// </summary>
    /// <param name="speaker">For example "player", "governor", "hero12" or "npc3". The numbers are ids of heroes and of other characters.</param>
    public static TutorialSpeaker? Find(string speaker)
    {
        if (speaker.StartsWith(Npc, StringComparison.Ordinal))
        {
            var npc = DialogNPCTable.Instance.findById(Number(speaker[Npc.Length..]));
            return new TutorialSpeaker(Util._T(npc?.Name ?? ""), npc?.PaintID);
        }

        if (speaker.StartsWith(Hero, StringComparison.Ordinal))
            return OfHero(Number(speaker[Hero.Length..]));
        if (speaker == Player)
            return new TutorialSpeaker(PlayerData.Instance.PlayerName, PlayerPlayerTable.Instance.findByID(PlayerData.Instance.PlayerIcon)?.PaintID);
        if (!speaker.StartsWith(Governor, StringComparison.Ordinal))
            return new TutorialSpeaker("", null);
        return WorldFacts.City(PlayerData.Instance.CurrentCityId) is { } city ? OfHero(city.Governor) : null;
    }

    private static TutorialSpeaker OfHero(int classId)
    {
        var hero = HeroHeroClassTable.Instance.findById(classId);
        return new TutorialSpeaker(Util._T(hero?.Name1 ?? ""), hero?.PaintID);
    }

    private static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
