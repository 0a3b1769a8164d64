/*
 * Turns the words of the command line into one Options object. TryRead puts them into a queue and
 * gives each option word to Take, which removes the values that belong to it from the same queue.
 * The first word that Take refuses ends the reading, and the caller must not use the half-filled
 * options then. The setters are private, so the values stay fixed after reading. If an option is
 * repeated, the last one counts.
 */
using System.Globalization;
using Hufu.Game.Core;

namespace Hufu.Desktop;

/// <summary>The options from the command line.</summary>
public sealed record Options
{
    private const string Help = """
        hufu [--server URL] [--user NAME] [--lang en|zh] [--full] [--size 1280x720] [--content FOLDER]
        hufu --developer
        hufu --harness [NAME]
        hufu --shot NAME FILE.png [--size 1920x1080] [--lang en|zh]

          --server URL       play on other servers, by the address of their configuration: https, or on this machine
          --user NAME        play with this account for once; "ruler" has a realm already, "guided" the guide behind him
          --lang LANGUAGE    English (en) or Chinese (zh)
          --full             fill the whole screen
          --developer        show the developers' tools, and have this machine's servers take their commands;
                             in the camp tap an archer, a drummer and a sentry
          --harness NAME     try out one part of the game by itself; without a name: the list
          --shot NAME FILE   draw one page, part or scene with sample data into a picture;
                             effect:NAME,NAME draws effects at several moments;
                             BattleRiver:12.5 draws a battle at that second
          --size WxH         size of that picture or of the window
          --content FOLDER   where the built content lies
        """;

    public string? Server { get; private set; }

    public string User { get; private set; } = "";

    /// <summary>
    /// Null if --lang is missing. The launcher then follows the language of the system.
    /// </summary>
    public LocalizationManager.Language? Language { get; private set; }

    public bool IsFullScreen { get; private set; }

    public bool IsForDevelopers { get; private set; }

    /// <summary>Name of the test harness to open. Empty to list all harnesses, null to start the game normally.</summary>
    public string? Harness { get; private set; }

    public string? Content { get; private set; }

    public string? Shot { get; private set; }

    public string ShotFile { get; private set; } = "";

    /// <summary>
    /// Set together with Height or not at all. If null, the window is 1280 wide, and a picture
    /// takes the width of the screen.
    /// </summary>
    public int? Width { get; private set; }

    public int? Height { get; private set; }

    public static bool TryRead(string[] words, out Options options)
    {
        options = new Options();
        var rest = new Queue<string>(words);
        while (rest.TryDequeue(out var word))
        {
            if (options.Take(word, rest))
                continue;
            // Take refuses --help like an unknown word, so it also ends here and returns false,
            // only without the complaint. For a bad value the message names the option: "--lang
            // fr" reports '--lang'.
            Console.Error.WriteLine(word is "--help" or "-h" ? Help : $"'{word}' can't be used like this.\n\n{Help}");
            return false;
        }

        return true;
    }

    /// <summary>
    /// Returns false for an unknown word and for a missing or bad value. A when clause runs only if
    /// its word matches, so other options leave the queue alone. If it finds no value, the word
    /// falls through to default.
    /// </summary>
    private bool Take(string word, Queue<string> rest)
    {
        switch (word)
        {
            case "--full":
                IsFullScreen = true;
                return true;
            case "--developer":
                IsForDevelopers = true;
                return true;
            case "--harness":
                IsForDevelopers = true;
                // Takes the next word whatever it is, so without a name --harness has to come
                // last: "--harness --full" looks for a harness called "--full".
                Harness = rest.TryDequeue(out var harness) ? harness : "";
                return true;
            case "--server" when rest.TryDequeue(out var server):
                Server = server;
                return true;
            case "--user" when rest.TryDequeue(out var user):
                User = user;
                return true;
            case "--content" when rest.TryDequeue(out var folder):
                Content = folder;
                return true;
            // Counts before taking anything, because both the name and the file are required.
            case "--shot" when rest.Count >= 2:
                Shot = rest.Dequeue();
                ShotFile = rest.Dequeue();
                return true;
            case "--lang" when rest.TryDequeue(out var language):
                Language = language switch
                {
                    "en" => LocalizationManager.Language.ENGLISH,
                    "zh" => LocalizationManager.Language.CHS,
                    _ => null,
                };
                // The switch gives null for anything but "en" and "zh", which makes the option
                // invalid.
                return Language != null;
            case "--size" when rest.TryDequeue(out var size):
                return ReadSize(size.Split('x'));
            default:
                return false;
        }
    }

    private bool ReadSize(string[] sides)
    {
        // "1280x720" splits into two sides. "1280" gives one and "1x2x3" three, and both are
        // refused. The sides are stored only after both have been read, so a bad height doesn't
        // leave a new width behind.
        if (sides.Length != 2 || !TryReadSide(sides[0], out var width) || !TryReadSide(sides[1], out var height))
            return false;
        Width = width;
        Height = height;
        return true;
    }

    /// <summary>
    /// NumberStyles.None allows digits only, so "-20", "+20" and " 20" fail, as does an empty side.
    /// The limits 16 and 8192 are themselves allowed.
    /// </summary>
    private static bool TryReadSide(string text, out int side) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out side) && side is >= 16 and <= 8192;
}
