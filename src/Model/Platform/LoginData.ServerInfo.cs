using System.Globalization;
using Shareproto;

namespace Hufu.Game.Platform;

/// <content>One server of the list.</content>
public sealed partial class LoginData
{
    public sealed class ServerInfo : FreeKeys
    {
        public int Id { get; init; }

        public int PlayId { get; set; } = -1;

        /// <summary>The ruler's name there.</summary>
        public string? PlayerName { get; set; }

        public int LoginTime { get; set; }

        /// <summary>Taken off the id that players see.</summary>
        public int BaseId { get; init; }

        /// <summary>The server that this one was merged into; 0 for none.</summary>
        public int RedirectId { get; set; }

        public string? Name { get; init; }

        public string? Ip { get; set; }

        public int Port { get; set; }

        public ServerStatus Status { get; set; }

        public bool Recommend { get; init; }

        public string? StartTime { get; init; }

        /// <summary>The account's role there; 0 for none.</summary>
        public int RoleId { get; set; }

        public string? OpenServerTime { get; init; }

        /// <summary>The account may create a role there.</summary>
        public bool CanPermission { get; set; } = true;

        public int RealId => Id - BaseId;

        /// <summary>The server that hosts it now.</summary>
        public int HostId => RedirectId > 0 ? RedirectId : Id;

        /// <summary>Only from then on it is proposed to players.</summary>
        public DateTime DisplayTime => ParseTime(GetString("DisplayTime"));

        /// <summary>It opens later than now.</summary>
        public bool IsAnnounced => DateTime.TryParse(StartTime, CultureInfo.InvariantCulture, out var start) && start > DateTime.Now;

        /// <summary>The server as the status document has it, without what the login server adds.</summary>
        public static ServerInfo Clone(ServerInfo? old) => old == null ? new ServerInfo() : new ServerInfo
        {
            Id = old.Id,
            BaseId = old.BaseId,
            RedirectId = old.RedirectId,
            Name = old.Name,
            Ip = old.Ip,
            Port = old.Port,
            Status = old.Status,
            Recommend = old.Recommend,
            StartTime = old.StartTime,
            RoleId = old.RoleId,
            OpenServerTime = old.OpenServerTime,
            Document = old.Document,
        };

        internal void Open(int playId, bool canPermission, server_user_t? role)
        {
            PlayId = playId;
            CanPermission = canPermission;
            if (role == null)
                return;
            PlayerName = role.Nick;
            LoginTime = (int)role.LoginTime;
            RoleId = (int)role.Userid;
            RedirectId = role.ServerId == role.OriginalServerId ? 0 : (int)role.ServerId;
        }
    }
}
