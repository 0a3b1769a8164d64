using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.State;

/// <summary>
/// The player's settings for battles. They are saved on this machine. Don't rename the properties, because the saved file contains their names.
/// </summary>
public sealed class BattleConfigData
{
    public List<BattleSceneFormation> formations { get; set; } = [];

    public bool showHeroIcon { get; set; } = true;

    public bool autoSkill { get; set; }

    private static string FilePath => Path.Combine(Machine.DataFolder, "battle_config_data.json");

    /// <summary>Loads the saved settings. Returns the defaults if there are none or they can't be read.</summary>
    public static BattleConfigData Load() =>
        KeptFile.Read(FilePath, static file => JsonSerializer.Deserialize<BattleConfigData>(file)) is { formations: not null } saved ? saved : new BattleConfigData();

    public void Save() => KeptFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(this));
}
