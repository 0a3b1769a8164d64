using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Common;

/// <summary>The person who says a sentence of a conversation.</summary>
/// <param name="PaintId">Id of the portrait; null keeps the portrait that is shown.</param>
/// <param name="Friend">Class id of the hero who speaks, used to show the hero's friendship with the player. Null if no friendship is shown for this
/// speaker.</param>
public readonly record struct Speaker(string Name, int? PaintId = null, int? Friend = null)
{
    /// <summary>A portrait id that shows nobody.</summary>
    public const int Nobody = 0;

    public const string Player = "PLAYER";
    public const string Governor = "GOVERNOR";
    private const string Npc = "NPC";
    private const string Hero = "HERO";

    /// <summary>
    /// Returns the speaker for a code from the dialog tables, such as HERO2 or GOVERNOR. The governor of a city is returned without a portrait. To
    /// show the portrait, the caller must ask the server who governs the city.
    /// </summary>
    public static Speaker Of(string code, MenuHelper.DialogDataWrapper talk)
    {
        var invalid = new Speaker($"[Invalid Speaker {code}]");
        if (code.StartsWith(Npc, StringComparison.Ordinal))
        {
            var id = NumberAfter(Npc, code);
            if (id == 0)
                return new("", Nobody);
            return DialogNPCTable.Instance.findById(id) is { } npc ? new(Util._T(npc.Name), npc.PaintID) : invalid;
        }

        if (code.StartsWith(Hero, StringComparison.Ordinal))
            return OfHero(NumberAfter(Hero, code)) ?? invalid;
        if (code.StartsWith(Governor, StringComparison.Ordinal))
        {
            var city = WorldData.Instance.GetCity(PlayerData.Instance.CurrentCityId, ignoreTime: true);
            return new(city == null ? "" : (OfHero(city.Governor) ?? invalid).Name);
        }

        return code switch
        {
            Player => new(PlayerData.Instance.PlayerName, PlayerPlayerTable.Instance.findByID(PlayerData.Instance.PlayerIcon)?.PaintID),
            "SELECTEDHERO" => Named(OfHero(talk.SelectedCharacter) ?? invalid),
            "SELECTEDENEMY" => Named(EnemyEnemyTable.Instance.findById(talk.SelectedCharacter) is { } enemy ? new(Util._T(enemy.Name1), enemy.PaintID) : invalid),
            "SELECADVHERO" => new("", OfHero(talk.SelectedCharacter)?.PaintId ?? Nobody),
            _ => new(""),
        };

        Speaker Named(Speaker speaker) => string.IsNullOrEmpty(talk.SelectedCharacterName) ? speaker : speaker with { Name = talk.SelectedCharacterName };
    }

    public static Speaker? OfHero(int heroClass) =>
        HeroHeroClassTable.Instance.findById(heroClass) is { } hero ? new(Util._T(hero.Name1), hero.PaintID, heroClass) : null;

    private static int NumberAfter(string prefix, string code) => int.TryParse(code.AsSpan(prefix.Length), out var number) ? number : 0;
}
