using System.Globalization;
using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Writes times into labels without allocating memory, for clocks that change every second.</summary>
public static class ClockWriting
{
    private const int Room = 24;
    private const int SecondsOfHour = 3600;
    private const string Mark = "{0}";

    extension(Label label)
    {
        /// <summary>Shows a time as hours, minutes and seconds. From 24 hours on, it also contains the days.</summary>
        /// <param name="sentence">A text in which the time replaces "{0}".</param>
        public void SetClock(int seconds, string sentence = Mark)
        {
            Span<char> clock = stackalloc char[Room];
            var time = TimeSpan.FromSeconds(seconds);
            time.TryFormat(clock, out var length, time.Days > 0 ? @"dd\:hh\:mm\:ss" : @"hh\:mm\:ss");
            label.SetText(clock[..length], sentence);
        }

        /// <summary>Shows a time as hours, minutes and seconds. Days are converted to hours, so that the hours can exceed 24.</summary>
        public void SetHours(int seconds)
        {
            Span<char> clock = stackalloc char[Room];
            clock.TryWrite(CultureInfo.InvariantCulture, $"{seconds / SecondsOfHour:00}:{TimeSpan.FromSeconds(seconds):mm\\:ss}", out var length);
            label.SetText(clock[..length]);
        }

        private void SetText(ReadOnlySpan<char> clock, string sentence)
        {
            var place = sentence.IndexOf(Mark, StringComparison.Ordinal);
            var before = place < 0 ? sentence : sentence.AsSpan(0, place);
            var after = place < 0 ? "" : sentence.AsSpan(place + Mark.Length);
            Span<char> text = stackalloc char[sentence.Length + Room];
            before.CopyTo(text);
            clock.CopyTo(text[before.Length..]);
            after.CopyTo(text[(before.Length + clock.Length)..]);
            label.SetText(text[..(before.Length + clock.Length + after.Length)]);
        }
    }
}
