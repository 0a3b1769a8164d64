using System.Diagnostics.CodeAnalysis;

namespace Hufu.Game.Voices;

/// <summary>Stores the texts of the latest voice messages, so that each message is converted to text only once.</summary>
internal sealed class SpeechTexts
{
    public const int MaxSpeechTextNum = 100;

    private readonly Dictionary<string, string> texts = [];
    private readonly Queue<string> order = new();

    public bool TryGet(string fileId, [MaybeNullWhen(false)] out string text) => texts.TryGetValue(fileId, out text);

    /// <summary>Adds a text. If there are too many, the oldest one is removed.</summary>
    public void Add(string fileId, string text)
    {
        if (!texts.TryAdd(fileId, text))
            return;
        order.Enqueue(fileId);
        if (order.Count > MaxSpeechTextNum)
            texts.Remove(order.Dequeue());
    }

    public void Clear()
    {
        texts.Clear();
        order.Clear();
    }
}
