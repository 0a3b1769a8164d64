using Hufu.Engine;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <summary>Finds and masks banned words in texts that players enter. Words must match exactly and have at least two characters.</summary>
public sealed class BadWordFilter : Singleton<BadWordFilter>
{
    private const char DefaultMask = '*';

    private readonly TrieNode root = new();

    /// <summary>Loads the banned words of the build's language.</summary>
    public void init()
    {
        loadDict(ConfigDataUtil.LoadData($"badwords_{ConfigDataUtil.Language}words_table").Text);
        Log.Info("Load bad word dictionary success");
    }

    /// <summary>Adds the words of a dictionary: one word per line, after a header line.</summary>
    public void loadDict(string text)
    {
        using var lines = new StringReader(text);
        lines.ReadLine();
        while (lines.ReadLine() is { } word)
            addBadWord(word);
    }

    public void addBadWord(string word)
    {
        if (word.Length == 0)
            return;
        var node = root;
        foreach (var letter in word)
        {
            if (!node.Children.TryGetValue(letter, out var child))
                node.Children.Add(letter, child = new TrieNode());
            node = child;
        }

        node.EndsWord = true;
    }

    /// <summary>Masks all banned words. Returns the number of masked characters, or 0 if the text contains no banned words.</summary>
    public int filter(string text, char mask, out string masked)
    {
        var letters = text.ToCharArray();
        var count = 0;
        for (var start = 0; start < letters.Length; start++)
        {
            if (letters[start] == DefaultMask || !root.Children.TryGetValue(letters[start], out var node))
                continue;
            for (var end = start + 1; end < letters.Length && node.Children.TryGetValue(letters[end], out node); end++)
            {
                if (!node.EndsWord)
                    continue;
                letters.AsSpan(start..(end + 1)).Fill(mask);
                count += end - start + 1;
            }
        }

        masked = new string(letters);
        return count;
    }

    /// <summary>Returns whether banned words make up at least this share of the text.</summary>
    public bool ignore(string text, float share) => (float)filter(text, DefaultMask, out _) / text.Length >= share;

    private sealed class TrieNode
    {
        public Dictionary<char, TrieNode> Children { get; } = [];

        public bool EndsWord { get; set; }
    }
}
