namespace Reedhaven;

// Ties the painted world to its save slot: opening, recovery, autosave.
public sealed partial class Island
{
    /// <summary>Seconds of rest after a change before the world is written.</summary>
    const float Quiet = 1.5f;

    /// <summary>Seconds after which an opening counts as survived, and its notices are shown.</summary>
    public static double OpeningWatch { get; set; } = 8;

    static bool CanWrite => !Saves.ReadOnly;

    string saveId = "", saveFile = "", loadedFile = "";
    bool saveWritable;

    /// <summary>What the slot's file holds as far as this island knows; null while there is none.</summary>
    string? knownText;
    int savedVersion = -1, savedCustom, pendingVersion = -1, pendingCustom = -1;
    double changedAt;
    double openingSince = -1;
    string openingNotice = "";
    bool openedLogged;

    /// <summary>Why the last write failed; empty when it did not.</summary>
    string saveProblem = "";
    bool toldOfProblem;
    Saves.Start startFrom = Saves.Start.Sample;

    /// <summary>The slot that was opened stays as it is; this island is temporary.</summary>
    public bool SaveIsProtected { get; private set; }

    /// <summary>The file from which a copy of this island is taken.</summary>
    public string CopySource => loadedFile.Length > 0 ? loadedFile : saveFile;

    string OpeningKey => kind.OpeningKey;
    string OpeningSlotKey => OpeningKey + ".slot";
    string RecoveryKey => OpeningKey + ".notice";

    /// <summary>Opens the active slot; false when the world begins with a start map.</summary>
    bool OpenSaved()
    {
        if (labMode || FreshIsland) return false;
        BindSave();
        Diagnostics.Record($"open app={App.Version} device={Device.Model} os={Device.System} graphics={Device.GraphicsApi} ramMiB={Device.MemoryMiB} world={kind.LogName} slot={saveId}");
        GuardOpening();
        var loaded = !SaveIsProtected && LoadSave();
        if (!App.IsBatch && !wasteland && !SaveIsProtected) WishSaveId = saveId;
        return loaded;
    }

    void BindSave()
    {
        saveId = Saves.ActiveId;
        saveFile = Saves.ActivePath;
        loadedFile = "";
        knownText = null;
        saveWritable = CanWrite;
    }

    /// <summary>A slot whose last two openings never finished is set aside for a new one.</summary>
    void GuardOpening()
    {
        if (!CanWrite) return;
        var attempts = Preferences.String(OpeningSlotKey, saveId) == saveId ? Preferences.Int(OpeningKey) : 0;
        if (attempts > 1 && Saves.HasData(saveFile))
        {
            RecoverSave("unfinished");
            attempts = 0;
        }
        Preferences.Set(OpeningSlotKey, saveId);
        Preferences.Set(OpeningKey, SaveIsProtected ? 2 : attempts + 1);
        Preferences.Save();
        openingSince = Clock.RealTime;
    }

    bool LoadSave()
    {
        var any = false;
        foreach (var copy in Saves.SaveCopies(saveFile))
        {
            if (!File.Exists(copy)) continue;
            any = true;
            string text;
            try
            {
                text = Files.ReadText(copy);
                if (!World.FromJson(text))
                {
                    Log.Warning($"[Island] invalid data for save {saveId} ({Path.GetExtension(copy)})");
                    continue;
                }
            }
            catch (Exception e)
            {
                Log.Warning($"[Island] save {saveId} not read: {e.Message}");
                continue;
            }
            var main = copy == saveFile;
            Diagnostics.Record($"save-read slot={saveId} copy={(main ? "main" : "backup")}");
            (loadedFile, knownText) = (copy, text);
            if (!main && CanWrite && !Saves.IsLegacyPath(saveFile)) RestoreMain(text);
            return true;
        }
        if (any)
        {
            RecoverSave("unreadable");
            return false;
        }
        startFrom = Saves.StartFor(saveId) ? Saves.Start.Sea : Saves.Start.Sample;
        if (Saves.Find(saveId) is { } entry && entry.updated > entry.created)
        {
            Diagnostics.Record($"save-missing slot={saveId}");
            Log.Warning($"[Island] save {saveId} was written before, but {saveFile} is gone");
            openingNotice = "这个存档的文件不见了，只好重新开始。";
        }
        return false;
    }

    void RestoreMain(string text)
    {
        try
        {
            Saves.Restore(saveFile, text);
            loadedFile = saveFile;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Recovered save could not be restored: {e.Message}");
        }
        openingNotice = "已从备份恢复这个存档。";
    }

    /// <summary>Leaves the slot untouched and goes on in a fresh one, or in none.</summary>
    void RecoverSave(string reason)
    {
        var old = saveId;
        Diagnostics.Record($"recovery slot={old} reason={reason}");
        var id = CanWrite ? Saves.Create(Saves.Start.Sea, null, null) : null;
        if (id is not null)
        {
            Saves.Open(id);
            BindSave();
            Preferences.Set(RecoveryKey, id);
            Preferences.Set(OpeningSlotKey, id);
            Preferences.Set(OpeningKey, 1);
            Preferences.Save();
        }
        else
        {
            SaveIsProtected = true;
            openingNotice = "原存档已保留。现在是临时岛，改动不会保存。";
        }
        startFrom = Saves.Start.Sea;
        Log.Warning($"[Island] preserved save {old} ({reason}), recovery slot {id ?? "unavailable"}");
    }

    void OpeningDone()
    {
        if (openingSince < 0 || !UpToDate) return;
        var since = Clock.RealTime - openingSince;
        if (!openedLogged)
        {
            openedLogged = true;
            Log.Info($"[Island] opened save {saveId}: built in {since:0.0} s");
        }
        if (since < OpeningWatch) return;
        if (openingNotice.Length > 0)
        {
            Toolbar.RecoveryNotice(Loc.T(openingNotice));
            openingNotice = "";
        }
        else if (Preferences.String(RecoveryKey) == saveId)
        {
            Toolbar.RecoveryNotice(Loc.T(wasteland
                ? "上次打开时出了问题，已为你新开一片荒地。\n原来的荒地还在存档里。"
                : "上次打开时出了问题，已为你新开一片海。\n原来的岛还在存档里。"));
            Preferences.Delete(RecoveryKey);
            Preferences.Save();
        }
        if (SaveIsProtected) openingSince = -1;
        else ClearOpening();
    }

    void ClearOpening()
    {
        if (openingSince < 0 || SaveIsProtected) return;
        openingSince = -1;
        if (Preferences.String(OpeningSlotKey) != saveId) return;
        Preferences.Set(OpeningKey, 0);
        Preferences.Save();
    }

    /// <summary>The world is as it was last written or opened.</summary>
    public bool Unchanged => World.Version == savedVersion && World.CustomVersion == savedCustom;

    /// <summary>Writes the world now if it changed; false when it could not be written.</summary>
    public bool SaveNow()
    {
        if (World is null || !App.IsPlaying || labMode || !CanWrite || !saveWritable || saveFile.Length == 0 || SaveIsProtected || Unchanged) return true;
        if (RebuildStopped || Saves.IsLegacyPath(saveFile)) return false;
        try
        {
            var damaged = loadedFile.Length > 0 && loadedFile != saveFile;
            if (!damaged) KeepOthersWork();
            var text = World.ToJson();
            Saves.WriteAtomic(saveFile, text, preserveBackup: damaged);
            (loadedFile, knownText) = (saveFile, text);
            savedVersion = World.Version;
            savedCustom = World.CustomVersion;
            Saves.Touched(saveId, saveFile);
            (saveProblem, toldOfProblem) = ("", false);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (saveProblem == e.Message) return false;
            saveProblem = e.Message;
            Log.Warning($"[Island] save {saveId} not written: {e.Message}");
            Diagnostics.Record($"save-failed slot={saveId} {e.Message}");
            return false;
        }
    }

    /// <summary>A second window of the game may have written the slot meanwhile; what it left there becomes a slot of its own.</summary>
    void KeepOthersWork()
    {
        if (!File.Exists(saveFile) || Files.ReadText(saveFile) == knownText) return;
        var copy = Saves.Create(Saves.Start.Sample, saveId, saveFile);
        Log.Warning($"[Island] save {saveId} was written by another program; its version is kept as {(copy is null ? "the backup" : "save " + copy)}");
        if (copy is not null) Toolbar.Notice(Loc.T("这个存档在别处也改过，那一份已另存为副本。"));
    }

    void AutoSave()
    {
        if (Bridges.Stamped && UpToDate)
        {
            savedVersion = -1;
            Bridges.Stamped = false;
        }
        if (!App.IsPlaying || World.Stroking || Unchanged) return;
        var now = Clock.UnscaledTime;
        if (World.Version == pendingVersion && World.CustomVersion == pendingCustom)
        {
            if (now - changedAt <= Quiet) return;
            if (!SaveNow() && !RebuildStopped && !toldOfProblem)
            {
                toldOfProblem = true;
                Toolbar.Notice(Loc.T("存档写入失败，岛上的改动还在。"));
            }
            changedAt = now;
            return;
        }
        pendingVersion = World.Version;
        pendingCustom = World.CustomVersion;
        changedAt = now;
    }

    // Whoever turns to another program may not come back.
    public override void OnEnable() => App.FocusLost += SaveOnLeaving;
    public override void OnDisable() => App.FocusLost -= SaveOnLeaving;
    void SaveOnLeaving() => SaveNow();

    public override void OnPause(bool paused)
    {
        if (!paused) return;
        SaveNow();
        if (World is not null && UpToDate) ClearOpening();
    }

    public override void OnQuit()
    {
        SaveNow();
        ClearOpening();
    }
}
