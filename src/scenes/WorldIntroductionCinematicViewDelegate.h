/*
 * Lets whoever shows a chapter's opening learn that it has ended.
 */
#pragma once

class WorldIntroductionCinematicView;

class WorldIntroductionCinematicViewDelegate {
public:
    virtual void worldIntroductionCinematicViewDidHide(WorldIntroductionCinematicView*) = 0;

protected:
    ~WorldIntroductionCinematicViewDelegate() = default;
};
