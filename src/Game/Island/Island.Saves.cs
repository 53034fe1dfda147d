namespace Reedhaven;

// Ties the painted world to its save slot: opening, recovery, autosave.
public sealed partial class Island
{
    /// <summary>Seconds of rest after a change before the world is written.</summary>
    const double Quiet = 1.5;

    /// <summary>
    /// Seconds after which a change is written although the painting goes on. With the stroke that may be under way
    /// then, a crash takes some eight seconds of work at most.
    /// </summary>
    const double Longest = 6.5;

    /// <summary>Seconds after which an opening counts as survived, and its notices are shown.</summary>
    public static double OpeningWatch { get; set; } = 8;

    static bool CanWrite => !Saves.ReadOnly;

    string saveId = "", saveFile = "", loadedFile = "";

    /// <summary>The slot's own file. The single save of earlier versions stands in for it where nothing can be written.</summary>
    string slotFile = "";
    bool saveWritable;

    /// <summary>What the slot's file holds as far as this island knows; null while there is none.</summary>
    string? knownText;
    int savedVersion = -1, savedCustom, pendingVersion = -1, pendingCustom = -1;
    double changedAt, savedUntil, triedAt = double.NegativeInfinity;

    /// <summary>The world as it lies in the refuge, while the slot holds an older one.</summary>
    string? sheltered;
    double openingSince = -1;
    bool openedLogged;

    /// <summary>Why the last write failed; empty when it did not.</summary>
    string saveProblem = "";
    bool toldOfProblem;
    Saves.Start startFrom = Saves.Start.Sample;

    /// <summary>The slot that was opened stays as it is; this island is temporary until a slot is free.</summary>
    public bool SaveIsProtected { get; private set; }

    /// <summary>It is so because the slot's last openings crashed.</summary>
    bool distrusted;

    /// <summary>The file from which a copy of this island is taken.</summary>
    public string CopySource => loadedFile.Length > 0 ? loadedFile : saveFile;

    string OpeningKey => kind.OpeningKey;
    string OpeningSlotKey => OpeningKey + ".slot";
    string RecoveryKey => OpeningKey + ".notice";

    /// <summary>The slot that was left because it did not open.</summary>
    string LeftKey => OpeningKey + ".left";

    /// <summary>Opens the active slot; false when the world begins with a start map.</summary>
    bool OpenSaved()
    {
        if (labMode || FreshIsland) return false;
        BindSave();
        Diagnostics.Record($"open app={App.Version} device={Device.Model} os={Device.System} graphics={Device.GraphicsApi} ramMiB={Device.MemoryMiB} world={kind.LogName} slot={saveId}");
        GuardOpening();
        if (Preferences.TakeNews() is not Preferences.News.None and var news)
            Toolbar.Tell(Loc.T(news == Preferences.News.Restored ? "心愿和设置的记录坏了，已从备份恢复。" : "心愿和设置的记录坏了，只好重新开始。"));
        var loaded = !SaveIsProtected && LoadSave();
        FollowWishes();
        return loaded;
    }

    void BindSave()
    {
        saveId = Saves.ActiveId;
        saveFile = Saves.ActivePath;
        slotFile = Saves.PathOf(saveId);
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
            RecoverSave(Unfinished);
            attempts = 0;
            distrusted = SaveIsProtected;
        }
        Preferences.Set(OpeningSlotKey, saveId);
        Preferences.Set(OpeningKey, distrusted ? 2 : attempts + 1);
        Preferences.Save();
        openingSince = Clock.RealTime;
    }

    bool LoadSave()
    {
        if (LoadFromRefuge()) return true;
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
            Toolbar.Tell(Loc.T("这个存档的文件不见了，只好重新开始。"));
        }
        return false;
    }

    /// <summary>When the game last ended there may have been no room for the world but in the temporary folder.</summary>
    bool LoadFromRefuge()
    {
        if (!Refuge.Holds(slotFile)) return false;
        string? content = null;
        try
        {
            if (File.Exists(saveFile)) content = Files.ReadText(saveFile);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"[Island] save {saveId} not read: {e.Message}"); }
        if (Refuge.Find(slotFile, content, out var isNext) is not { } text) return false;
        if (!isNext && Saves.KeepApart(saveId, content, text) || !World.FromJson(text)) return false;

        Diagnostics.Record($"save-read slot={saveId} copy=refuge");
        Toolbar.Tell(Loc.T("上次退出时存档写不进去，那时的改动已经找回。"));
        (loadedFile, knownText, sheltered) = (saveFile, content, CanWrite ? text : null);
        return true;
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
        Toolbar.Tell(Loc.T("已从备份恢复这个存档。"));
    }

    const string Unfinished = "unfinished";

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
            Preferences.Set(LeftKey, reason == Unfinished ? old : "");
            Preferences.Set(OpeningSlotKey, id);
            Preferences.Set(OpeningKey, 1);
            Preferences.Save();
        }
        else SaveIsProtected = true;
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
        if (Preferences.String(RecoveryKey) == saveId) TellOfRecovery();
        if (since < OpeningWatch) return;
        if (SaveIsProtected) TellOfTemporaryIsland();
        else Toolbar.ShowNews();
        ClearOpening();
    }

    void TellOfTemporaryIsland()
    {
        var text = Loc.T("原存档已保留。现在是临时岛，改动不会保存。\n删掉一个存档，它就有地方存了。");
        var original = saveId;
        if (distrusted) Toolbar.Offer(text, TheWayBack, () => LeaveFor(original));
        else Toolbar.RecoveryNotice(text);
    }

    /// <summary>A temporary island on which something was painted gets a slot as soon as one is free.</summary>
    void MoveIn()
    {
        if (!SaveIsProtected || Unchanged || !CanWrite || Saves.Create(Saves.Start.Sea, null, null) is not { } id) return;
        ClearOpening();
        Saves.Open(id);
        BindSave();
        (SaveIsProtected, distrusted) = (false, false);
        FollowWishes();
        Toolbar.Notice(Loc.T("腾出位置了，这里的改动会自动保存。"));
    }

    void FollowWishes()
    {
        if (!App.IsBatch && !wasteland && !SaveIsProtected) WishSaveId = saveId;
    }

    /// <summary>An empty sea in place of one's town is a shock, so the way back is offered at once.</summary>
    void TellOfRecovery()
    {
        var text = Loc.F("上次打开时出了问题，已为你新开{0}。\n原来的{1}还在存档里。", kind.Recovery.New, kind.Recovery.Old);
        var left = Preferences.String(LeftKey);
        if (Saves.Find(left) is null) Toolbar.RecoveryNotice(text);
        else Toolbar.Offer(text, TheWayBack, () => LeaveFor(left));
        Preferences.Delete(RecoveryKey);
        Preferences.Delete(LeftKey);
        Preferences.Save();
    }

    string TheWayBack => "打开原来的" + kind.Recovery.Old;

    /// <summary>Opens another slot in place of this one, or this one's own after all.</summary>
    public void LeaveFor(string slot)
    {
        if (!SaveNow()) return;
        saveWritable = false;
        Saves.Open(slot);
        // The sea that stood in for it goes, unless something was built there.
        if (!Saves.HasData(saveFile)) Saves.Delete(saveId);
        // Whatever happened when it was last opened, it gets another chance.
        Preferences.Set(OpeningKey, 0);
        Preferences.Save();
        Scene.Load(Scene.Name);
    }

    /// <summary>The opening has ended well, as it does when the player leaves in peace.</summary>
    public void ClearOpening()
    {
        if (openingSince < 0) return;
        openingSince = -1;
        if (distrusted || Preferences.String(OpeningSlotKey) != saveId) return;
        Preferences.Set(OpeningKey, 0);
        Preferences.Save();
    }

    /// <summary>The world is as it was last written or opened.</summary>
    public bool Unchanged => sheltered is null && World.Version == savedVersion && World.CustomVersion == savedCustom;

    /// <summary>Writes the world now if it changed; false when it could not be written.</summary>
    public bool SaveNow()
    {
        // Half a stroke is half a change, so the hand lets go first.
        if (World is { Stroking: true }) Scene.First<Brush>()?.BreakOff();
        Object.Get<BuildLab>()?.Finish();
        MoveIn();
        if (World is null || !App.IsPlaying || labMode || !CanWrite || !saveWritable || saveFile.Length == 0 || SaveIsProtected || Unchanged) return true;
        if (Saves.IsLegacyPath(saveFile)) return false;
        try
        {
            var text = World.ToJson();
            // What could not be read may be whole all the same.
            if (loadedFile.Length > 0 && loadedFile != saveFile) Saves.Restore(saveFile, text);
            else
            {
                KeepOthersWork();
                Saves.WriteAtomic(saveFile, text);
            }
            if (sheltered is not null) Refuge.Clear(slotFile);
            (loadedFile, knownText, sheltered) = (saveFile, text, null);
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
        if (Bridges.Of(World) is { Stamped: true } bridges && UpToDate)
        {
            savedVersion = -1;
            bridges.Stamped = false;
        }
        if (wasteland && UpToDate && WastelandTown.TakeStamp(World)) savedVersion = -1;
        var now = Clock.UnscaledTime;
        if (Unchanged) savedUntil = now;
        if (!App.IsPlaying || World.Stroking || Unchanged || Object.Get<BuildLab>() is { hand.Busy: true }) return;
        if (World.Version != pendingVersion || World.CustomVersion != pendingCustom)
            (pendingVersion, pendingCustom, changedAt) = (World.Version, World.CustomVersion, now);
        // Between two tries that fail lies a rest too.
        if (now - triedAt <= Quiet || now - changedAt <= Quiet && now - savedUntil <= Longest) return;
        triedAt = now;
        if (SaveNow()) return;
        // The game may end without another word.
        Shelter();
        if (toldOfProblem) return;
        toldOfProblem = true;
        Toolbar.Notice(Loc.T("存档写入失败，岛上的改动还在。"));
    }

    public override void OnEnable()
    {
        // Whoever turns to another program may not come back.
        App.FocusLost += SaveOnLeaving;
        App.Quitting += MayQuit;
    }

    public override void OnDisable()
    {
        App.FocusLost -= SaveOnLeaving;
        App.Quitting -= MayQuit;
    }

    void SaveOnLeaving() => SaveSomewhere();

    public override void OnPause(bool paused)
    {
        if (!paused) return;
        SaveSomewhere();
        if (World is not null && UpToDate) ClearOpening();
    }

    bool SaveSomewhere() => SaveNow() || Shelter();

    /// <summary>Puts the world where the next start finds it, while its slot cannot be written; false when there is no room either.</summary>
    bool Shelter()
    {
        var text = World.ToJson();
        if (text == sheltered && Refuge.Holds(slotFile)) return true;
        if (!Refuge.Take(slotFile, text, knownText)) return false;
        sheltered = text;
        return true;
    }

    /// <summary>A world that finds no place at all goes only when the player has been told and still wants to leave.</summary>
    bool MayQuit()
    {
        if (SaveSomewhere() & Preferences.Save()) return true;
        var since = Clock.UnscaledTime - warnedAt;
        // A double click is no answer.
        if (since is > 1 and < 60) return true;
        if (since > 1) warnedAt = Clock.UnscaledTime;
        Toolbar.Notice(Loc.T("存档写不进去，现在退出会丢掉最近的改动。\n再关一次窗口就直接退出。"));
        return false;
    }

    double warnedAt = double.NegativeInfinity;

    public override void OnQuit()
    {
        SaveSomewhere();
        ClearOpening();
    }
}
