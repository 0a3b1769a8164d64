using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Clocks that run on the screen, written without leaving garbage.</summary>
public static class ClockWriting
{
    private const int Room = 24;
    private const string Mark = "{0}";

    extension(Label label)
    {
        /// <summary>Hours, minutes and seconds, and days where there are any, in the place of a sentence's mark.</summary>
        public void SetClock(int seconds, string sentence = Mark)
        {
            var (time, place) = (TimeSpan.FromSeconds(seconds), sentence.IndexOf(Mark, StringComparison.Ordinal));
            var before = place < 0 ? sentence : sentence.AsSpan(0, place);
            var after = place < 0 ? "" : sentence.AsSpan(place + Mark.Length);
            Span<char> text = stackalloc char[sentence.Length + Room];
            before.CopyTo(text);
            time.TryFormat(text[before.Length..], out var length, time.Days > 0 ? @"dd\:hh\:mm\:ss" : @"hh\:mm\:ss");
            after.CopyTo(text[(before.Length + length)..]);
            label.SetText(text[..(before.Length + length + after.Length)]);
        }
    }
}
