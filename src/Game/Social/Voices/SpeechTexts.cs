using System.Diagnostics.CodeAnalysis;

namespace Hufu.Game.Voices;

/// <summary>What was said in the last messages, so that nobody has to listen to them again.</summary>
internal sealed class SpeechTexts
{
    public const int MaxSpeechTextNum = 100;

    private readonly Dictionary<string, string> texts = [];
    private readonly Queue<string> order = new();

    public bool TryGet(string fileId, [MaybeNullWhen(false)] out string text) => texts.TryGetValue(fileId, out text);

    /// <summary>The oldest gives way to the newest.</summary>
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
