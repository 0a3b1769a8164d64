namespace Hufu.Game.Ui;

/// <summary>How long a slow reader needs for a text in any language. What passes by itself stays as long.</summary>
public static class ReadingPace
{
    /// <summary>To notice that there is something new.</summary>
    private const float NoticeSeconds = 0.65f;

    private const float WordsInMinute = 150;
    private const float IdeographsInMinute = 240;
    private const char FirstIdeograph = '\u3400';
    private const char LastIdeograph = '\u9FFF';

    public static float SecondsFor(string text)
    {
        var words = 0;
        var ideographs = 0;
        var isInWord = false;
        foreach (var letter in text)
        {
            var isIdeograph = letter is >= FirstIdeograph and <= LastIdeograph;
            var isLetter = !isIdeograph && (char.IsLetter(letter) || (isInWord && letter is '\'' or '’'));
            ideographs += isIdeograph ? 1 : 0;
            words += isLetter && !isInWord ? 1 : 0;
            isInWord = isLetter;
        }

        return NoticeSeconds + 60 * (words / WordsInMinute + ideographs / IdeographsInMinute);
    }
}
