using System.Globalization;
using Shareproto;

namespace Hufu.Game.Platform;

/// <content>One server in the list of the login page.</content>
public sealed partial class LoginData
{
    public sealed class ServerInfo : FreeKeys
    {
        public int Id { get; init; }

        public int PlayId { get; set; } = -1;

        /// <summary>Name of the account's character on this server.</summary>
        public string? PlayerName { get; set; }

        public int LoginTime { get; set; }

        /// <summary>Number to subtract from <see cref="Id"/> to get the server number that players see.</summary>
        public int BaseId { get; init; }

        /// <summary>Id of the server that has taken over this server's players; 0 if there is none.</summary>
        public int RedirectId { get; set; }

        public string? Name { get; init; }

        public string? Ip { get; set; }

        public int Port { get; set; }

        public ServerStatus Status { get; set; }

        public bool Recommend { get; init; }

        public string? StartTime { get; init; }

        /// <summary>Id of the account's character on this server; 0 if there is none.</summary>
        public int RoleId { get; set; }

        public string? OpenServerTime { get; init; }

        /// <summary>Whether the account may create a character on this server.</summary>
        public bool CanPermission { get; set; } = true;

        public int RealId => Id - BaseId;

        /// <summary>
        /// Id of the server to connect to. It differs from <see cref="Id"/> if another server has taken over this server's players.
        /// </summary>
        public int HostId => RedirectId > 0 ? RedirectId : Id;

        /// <summary>Time from which the login page may suggest this server to players who haven't chosen a server yet.</summary>
        public DateTime DisplayTime => ParseTime(GetString("DisplayTime"));

        /// <summary>Whether the server isn't open yet.</summary>
        public bool IsAnnounced => DateTime.TryParse(StartTime, CultureInfo.InvariantCulture, out var start) && start > DateTime.Now;

        /// <summary>Copies a server's data from the downloaded server list. Data that the login server has added later isn't copied.</summary>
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
